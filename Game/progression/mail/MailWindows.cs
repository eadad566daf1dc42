using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

static class MailWindows
{
    /// <summary>The inventories to fetch before the mailbox opens, so that presents are added to the right amounts.</summary>
    static readonly eSERVER_GAME_REQ[] RequiredInfos =
    [
        GAME_REQ_OPEN_MAIL, GAME_REQ_CADDIE_INFO, GAME_REQ_GEAR_SCROLL_INFO, GAME_REQ_GEAR_PIECE_INFO, GAME_REQ_SPEND_INFO,
        GAME_REQ_TICKET_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_SKILL_CARD_INFO, GAME_REQ_BOOSTER_INFO, GAME_REQ_EMOTICON_INFO,
    ];

    /// <summary>Opens the mailbox, without waiting if the list is recent enough.</summary>
    public static void ShowPopupMail(this UIWindowManager windows)
    {
        Network.RequestDuePackages();
        if (Mails.IsFresh()) Open();
        else Network.networkInfoHelper.RequestInfos(RequiredInfos, Open);

        void Open() => windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MAIL");
    }
}
