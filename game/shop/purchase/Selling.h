// What all the screens that sell for money share: opening the store, the server's checks, and the words for the
// results.
#pragma once

#include "engine/scene/Waits.h"
#include "game/shop/purchase/DiamondParam.h"
#include "game/shop/purchase/IAPManager.h"

namespace game {

class AgreementViewWindow;

using IAP::Veyra::IAPManager;
namespace IAPError = IAP::IAPError;

// A component that hears the purchase manager's results.
class Seller {
public:
    virtual void OpenSuccess(bool isRestoreProcess) = 0;
    virtual void OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess) = 0;
    virtual void OpenFailedInitialize(IAPError::TYPE_INIT error) = 0;

protected:
    virtual ~Seller() = default;
};

namespace Selling {

constexpr int NO_LIMIT = 999999; // stands for an adult's monthly limit
constexpr int IAP_CHECK_OK = 0;
constexpr int UNANSWERED = -1; // the status of a product that the server's reply leaves out
constexpr int SPECIFIC_TERMS = 4, FUNDS_TERMS = 5; // the notices that the law asks for, in AgreementData

// Makes it the one who hears the results, and opens the store if that is not yet open, behind the busy sign. On false
// it has been told why.
TaskOf<bool> CoOpenStore(Ref<Seller> seller);

// These three put the busy sign up, and leave it to the caller to take down.
// The yen still allowed this month; nothing while the server doesn't know the month of birth.
TaskOf<std::optional<int>> CoSendGetLimit();
// The plain packs that the server allows now, in its order.
TaskOf<std::vector<DiamondParam>> CoListDiamonds(int monthLimitPrice);
// The status of one product.
TaskOf<int> CoExecuteCheck(int purchaseId);

// Empty for a status without words of its own.
std::string RefusalMessage(int status);
std::string BoughtDiamondsMessage(int count);
// These hide the busy sign, and show the common dialog.
void TellFailure(IAPError::TYPE_PURCHASE error, bool isRestoreProcess, Callback<> onClosed = {});
void TellFailure(IAPError::TYPE_INIT error, Callback<> onClosed = {});

int DisplayDiamond(int count); // as far as a counter can show it
std::string DiamondCount(int count); // "1,200個"

// Opens a legal text in `viewer`, which is made below `parent` if need be. One that the tables lack is logged.
void OpenTerms(Ref<AgreementViewWindow>& viewer, Object& parent, int id);
int DiamondTermsId();

} // namespace Selling
} // namespace game
