/*
 * Reads an agreement, whose link and mail address come from the row or else from the settings.
 */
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
    // Has asks for the cell, not for its content, so an empty cell gives an empty url and no
    // fallback.
    if (columns.Has("url"))
        columns.Text("url", url);
    else
        url = Settings::Find("links.officialSite").value_or("");
    if (columns.Has("emailAddress"))
        columns.Text("emailAddress", emailAddress);
    else
        emailAddress = Settings::Find("support.mailAddress").value_or("");
}

} // namespace game
