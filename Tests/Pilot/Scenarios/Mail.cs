/*
 * Writes eight letters to a player, returns to the lobby and takes the presents in each way the
 * mailbox offers. Fly opens the mailbox with Open, reads one letter, takes another from the list,
 * takes the rest together and then tries the boxes one by one. CloseRewards clears the presents
 * after each of the first three. ReadTooLate comes last, because it moves the clock so far that
 * letters expire.
 */
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Gets letters while the game is closed, opens one, takes one directly from the list, and then all others except the boxes.
/// </summary>
sealed class Mail : Scenario
{
    public override string Name => "mail";

    public override string Summary => "letters that came overnight: read, taken one by one and together";

    /// <summary>
    /// Every letter but the ticket's uses this content, so letters are told apart by what is
    /// attached, not by their text.
    /// </summary>
    const eMAIL_CONTENT_ID Gift = eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN;

    /// <summary>
    /// The dictionary is fetched anew at each use, so the waits see letters disappear as soon as
    /// the manager has dropped them.
    /// </summary>
    static IReadOnlyDictionary<long, MAIL_INFO> Letters => MailManager.Instance.GetMailDic();

    /// <summary>
    /// This throws when no letter holds such a present, so it must be called before that letter is
    /// taken. Each kind is written once below, which makes the match clear.
    /// </summary>
    static long First(eITEM_TYPE present) => Letters.Values.First(mail => mail.attachType == (byte)present).mailUniqueId;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // Each entry gives the content, the kind of present, its count and its item id, which is 0
        // for gold and gems.
        pilot.Write((Gift, eITEM_TYPE.CADDIE_FOOD, 2, 470002), (Gift, eITEM_TYPE.GOLD, 1500, 0), (Gift, eITEM_TYPE.CASH, 10, 0),
            (Gift, eITEM_TYPE.GEAR_PIECE, 30, 430001),
            (Gift, eITEM_TYPE.LUCKYBOX, 1, 490001), (Gift, eITEM_TYPE.PACKAGE, 1, 496001), (Gift, eITEM_TYPE.SELECT_PACKAGE, 1, 495001),
            (eMAIL_CONTENT_ID.MAIL_CONTENT_INAPP, eITEM_TYPE.TICKET, 1, 460002));
        Newcomer.ReturnToLobby(pilot);
        // The gold is noted before any letter is taken. The wait further down needs exactly this
        // amount plus the letter's count, here 1500 more.
        uint gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);

        Open(pilot);
        pilot.Picture("shop");
        pilot.Tap("TabFriends");
        pilot.Seconds(0.3f);
        pilot.Picture("none");
        pilot.Tap("TabFrolic");
        pilot.Seconds(0.3f);
        pilot.Picture("letters");
        long letter = First(eITEM_TYPE.GOLD);
        // The count is read now, because the letter may be gone from the dictionary once its
        // present is taken.
        int present = Letters[letter].attachCount;
        pilot.Tap($"Mail{letter}");
        pilot.Seconds(0.5f);
        pilot.Picture("letter");
        pilot.Tap("TakeIt");
        pilot.Until("the gold has come", () => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) == gold
            + present);
        CloseRewards(pilot, "gold");
        long melons = First(eITEM_TYPE.CADDIE_FOOD);
        pilot.Tap($"Mail{melons}/Take");
        // Here the missing letter is the sign of success, since melons don't change an amount of
        // money that could be compared.
        pilot.Until("the melons have come", () => !Letters.ContainsKey(melons));
        CloseRewards(pilot, "melons");
        pilot.Tap("OnClickReceiveAllEvent");
        // Eight letters less the two already taken leave six, so taking all has to remove two and
        // keep the other four.
        pilot.Until("only boxes are left", static () => Letters.Count == 4);
        CloseRewards(pilot, "all");
        pilot.Picture("boxes");
        pilot.Tap($"Mail{First(eITEM_TYPE.PACKAGE)}/Take");
        pilot.Until("the package stands there", static () => UIWindowManager.Instance?.GetPopup<UI_GachaResult>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture("package");
        // The reference is kept because the same popup gets OnClose twice, with a picture in
        // between. Only after the second call is it expected to be gone.
        UI_GachaResult opened = UIWindowManager.Instance!.GetPopup<UI_GachaResult>()!;
        opened.OnClose();
        pilot.Seconds(0.6f);
        pilot.Picture("opened");
        opened.OnClose();
        pilot.Until("the mailbox is back", static () => UIWindowManager.Instance?.GetPopup<UI_GachaResult>() is null);
        pilot.Seconds(0.6f);
        pilot.Tap($"Mail{First(eITEM_TYPE.SELECT_PACKAGE)}/Take");
        pilot.Until("there is a choice", static () => UIWindowManager.Instance?.GetPopup<UIPopupSelectGearBox>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("choice");
        // The choice is closed without choosing, as only its appearance is checked here.
        UIWindowManager.Instance!.GetPopup<UIPopupSelectGearBox>()!.OnClose();
        pilot.Seconds(0.6f);
        ReadTooLate(pilot, clock);
        return $"{Letters.Count} letters left";
    }

    /// <summary>
    /// The player must be in the lobby with MailButton in reach. The pauses before and after let
    /// the screens settle.
    /// </summary>
    public static void Open(GamePilot pilot)
    {
        pilot.Seconds(1f);
        pilot.Tap("MailButton");
        pilot.Until("the mailbox opens", static () => UIWindowManager.Instance?.GetPopup<UI_Mail>() is not null);
        pilot.Seconds(0.6f);
    }

    /// <summary>
    /// Call this only after something was taken, since it first waits for the presents to appear.
    /// It returns once the popup is gone, so the next tap reaches the list.
    /// </summary>
    static void CloseRewards(GamePilot pilot, string name)
    {
        pilot.Until("the presents are shown", static () => UIWindowManager.Instance?.GetPopup<UI_RewardPopup>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture($"taken-{name}");
        UIWindowManager.Instance!.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.Until("the mailbox is back", static () => UIWindowManager.Instance?.GetPopup<UI_RewardPopup>() is null);
        pilot.Seconds(0.5f);
    }

    /// <summary>
    /// The letter expires while the player is looking at it. The player is told, and the list only shows the letters that are left.
    /// </summary>
    static void ReadTooLate(GamePilot pilot, LeapingClock clock)
    {
        // The clock leaps while the mailbox is still open, so the game shows a letter that has run
        // out on the server.
        clock.Leap += TimeSpan.FromDays(40);
        pilot.Tap($"Mail{First(eITEM_TYPE.LUCKYBOX)}/Take");
        pilot.Until("a message is shown", static () => UIWindowManager.Instance?.GetPopup<UIMessageBoxOK>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("too-late");
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        // The list must have dropped the expired letter by itself. An empty list passes too, so
        // other letters may have expired along with it.
        pilot.Until("old letters are gone", static () => Letters.Values.All(static mail => mail.attachType != (byte)eITEM_TYPE.LUCKYBOX));
        pilot.Seconds(0.5f);
        pilot.Picture("left");
    }
}
