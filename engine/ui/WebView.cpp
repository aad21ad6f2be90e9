/*
 * Loads a page from a string or over HTTP, has it parsed and hands the blocks to a panel that is
 * spawned on first use. Starting a load first cancels the one before, through a counter for posted
 * texts and by destroying the transfer for web addresses. Links tapped in the panel come back to
 * Follow, which resolves them against the present page's address and picks an action by scheme.
 * While the panel is visible, it is placed anew in each late update.
 */
#include "engine/ui/WebView.h"

#include "engine/base/MainThread.h"
#include "engine/base/Service.h"
#include "engine/device/Device.h"
#include "engine/format/Strings.h"
#include "engine/format/Url.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/io/Settings.h"
#include "engine/net/Http.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/WebPage.h"
#include "engine/ui/WebPanel.h"

namespace engine {

namespace {

// The callback is taken by value because the coroutine runs on after its caller has returned.
Task CoCallAfter(float seconds, Callback<> callback)
{
    co_await RealSeconds(seconds);
    callback();
}

// Empty for a relative link.
std::string SchemeOf(const std::string& link)
{
    // A colon counts only if no "/", "?" or "#" comes before it: "HTTP:x" gives "http", but
    // "a?b=c:d" gives nothing.
    size_t end = link.find_first_of(":/?#");
    return end != std::string::npos && link[end] == ':' ? ToLower(link.substr(0, end)) : "";
}

std::map<std::string, std::string> QueryOf(std::string_view link)
{
    // The fragment is cut off first, so a "?" within it does not begin a query.
    link = link.substr(0, link.find('#'));
    size_t mark = link.find('?');
    FormFields fields = mark == std::string_view::npos ? FormFields() : SplitQuery(link.substr(mark + 1));
    return {fields.begin(), fields.end()};
}

// Empty when there is nothing to read it against.
std::string Absolute(const std::string& link, const std::string& base)
{
    std::optional<Url> page = Url::Parse(base);
    if (!page || link.starts_with('#'))
        return "";
    if (link.starts_with("//"))
        return page->scheme + ":" + link;

    // With the page at "/a/b.html", "c.html" leads to "/a/c.html", "/c.html" to "/c.html", and
    // "?p=2" keeps "/a/b.html" and adds the query.
    if (link.starts_with('/'))
        page->path = "";
    else if (!link.starts_with('?'))
        page->path = page->path.empty() ? "/" : page->path.substr(0, page->path.rfind('/') + 1);
    // The link is appended to the end of the address, so the page's own query and fragment must be
    // gone.
    page->query = page->fragment = "";
    return page->ToString() + link;
}

} // namespace

// Defined here because HttpTransfer is incomplete in the header, and its unique_ptr needs the full
// type.
WebView::WebView() = default;
WebView::~WebView() = default;

void WebView::LoadText(std::string html, std::string baseAddress)
{
    Stop();
    MainThread::Post(Guard(this, [this, number = loadNumber, html = std::move(html), baseAddress] {
        // Stop raises the number, so a text posted as load 5 does nothing once another load or a
        // Stop has made it 6.
        if (number == loadNumber)
            Present(html, baseAddress);
    }));
}

void WebView::LoadAddress(const std::string& address)
{
    Stop();
    transfer = std::make_unique<HttpTransfer>(HttpRequest{.url = address}, [this, address] {
        // Moved out first, since a listener of onLoaded may start another load, which destroys
        // this transfer.
        const HttpResponse response = std::move(transfer->Response());
        if (response.error.empty())
            Present(response.Text(), address);
        else
            onLoaded(false, response.error);
    });
}

void WebView::Stop()
{
    ++loadNumber;
    transfer.reset();
}

void WebView::Present(const std::string& html, std::string address)
{
    // Set before onLoaded, so a listener already finds the new page with its address in place.
    pageAddress = std::move(address);
    Panel().SetPage(ParseWebPage(html));
    onLoaded(true, "");
}

void WebView::Follow(const std::string& link)
{
    // A relative link that cannot be resolved becomes empty. The scheme is in lower case here, so
    // the setting has to be as well.
    std::string address = SchemeOf(link).empty() ? Absolute(link, pageAddress) : link;
    std::string scheme = SchemeOf(address);
    if (scheme == Settings::Find("webView.scheme"))
        onMessage(QueryOf(address));
    else if (scheme == "http" || scheme == "https")
        LoadAddress(address);
    else if (scheme == "mailto")
        Service<Device>().OpenUrl(address);
}

void WebView::Show(float seconds, Callback<> onShown)
{
    Panel().Host().SetActive(true);
    // Placed at once, rather than in the next late update, so it does not appear at an old
    // position.
    Place();
    // An earlier Show that is still waiting loses its callback, even if this one has none.
    showing.Stop();
    if (onShown)
        showing = Run(CoCallAfter(seconds, std::move(onShown)));
}

void WebView::Hide()
{
    showing.Stop();
    SetActive(panel, false);
}

bool WebView::IsVisible() const
{
    return panel && panel->Host().IsActive();
}

void WebView::SetMargins(Margins margins)
{
    const Screen& screen = Service<Screen>();
    // On a screen 1000 pixels wide with 2 pixels to a unit, left and right margins of 100 give
    // -200 and 200. Heights count upwards, so the bottom margin belongs to the lower corner.
    auto fromMiddle = [&](Vec2 pixel) { return (pixel - screen.Size() / 2.0f) / screen.PixelsPerInterfaceUnit(); };
    area = Rect::Between(
        fromMiddle({margins.left, margins.bottom}), fromMiddle(screen.Size() - Vec2(margins.right, margins.top)));
}

void WebView::OnLateUpdate()
{
    if (!IsVisible())
        return;
    Place();
    if (backButtonHides && Input::WasPressed(Key::Back))
        Hide();
}

WebPanel& WebView::Panel()
{
    if (!panel) {
        panel = Spawn<WebPanel>("ui/WebView", &Host());
        panel->Host().SetActive(false);
        panel->onLink.Add(Guard(this, [this](std::string link) { Follow(link); }));
    }
    return *panel;
}

// Only the middle is tied to the screen, so the page grows and shrinks with a window that opens or closes around it.
void WebView::Place()
{
    // The panel must exist; both callers make sure of it. The stored centre is turned back into
    // pixels with the present scale, then into this object's coordinates.
    const Screen& screen = Service<Screen>();
    Vec2 middle = screen.Size() / 2.0f + (area ? area->Center() * screen.PixelsPerInterfaceUnit() : Vec2());
    panel->Host().size = area ? area->Size() : screen.SizeInInterfaceUnits();
    panel->Host().SetLocalPosition({ScreenToLocal(Host(), middle), 0});
    panel->paper->color.a = paperOpacity;
}

} // namespace engine
