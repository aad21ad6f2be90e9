#include "game/data/records/app/AgreementData.h"

#include "engine/io/Settings.h"
#include "game/Prelude.h"
#include "game/data/master/Columns.h"

namespace game {

void AgreementData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("title", title);
    columns.Text("description", description);
    if (columns.Has("url"))
        columns.Text("url", url);
    else
        url = Settings::Text("links.officialSite");
    if (columns.Has("emailAddress"))
        columns.Text("emailAddress", emailAddress);
    else
        emailAddress = Settings::Text("support.mailAddress");
}

} // namespace game
