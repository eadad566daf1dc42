using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Gets letters while the game is closed, opens one, takes one directly from the list, and then all others except the boxes.
/// </summary>
sealed class MailVisit : Scenario
{
    public override string Name => "mail";

    public override string Summary => "letters that came overnight: read, taken one by one and together";

    const eMAIL_CONTENT_ID GiftContent = eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN;

    static IReadOnlyDictionary<long, MAIL_INFO> Letters => MailManager.Instance.GetMailDic();

    static long FindLetter(eITEM_TYPE present) => Letters.Values.First(mail => mail.attachType == (byte)present).mailUniqueId;

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.SendMail((GiftContent, eITEM_TYPE.CADDIE_FOOD, 2, 470002), (GiftContent, eITEM_TYPE.GOLD, 1500, 0),
            (GiftContent, eITEM_TYPE.CASH, 10, 0),
            (GiftContent, eITEM_TYPE.GEAR_PIECE, 30, 430001),
            (GiftContent, eITEM_TYPE.LUCKYBOX, 1, 490001), (GiftContent, eITEM_TYPE.PACKAGE, 1, 496001),
            (GiftContent, eITEM_TYPE.SELECT_PACKAGE, 1, 495001),
            (eMAIL_CONTENT_ID.MAIL_CONTENT_INAPP, eITEM_TYPE.TICKET, 1, 460002));
        CommonSteps.ReturnToLobby(pilot);
        uint goldBefore = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);

        OpenMailbox(pilot);
        pilot.TakePicture("shop");
        pilot.Tap("TabFriends");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("none");
        pilot.Tap("TabFrolic");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("letters");
        long goldLetter = FindLetter(eITEM_TYPE.GOLD);
        int goldInLetter = Letters[goldLetter].attachCount;
        pilot.Tap($"Mail{goldLetter}");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("letter");
        pilot.Tap("TakeIt");
        pilot.WaitUntil("the gold has come", () => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) == goldBefore
            + goldInLetter);
        CloseRewards(pilot, "gold");
        long melonLetter = FindLetter(eITEM_TYPE.CADDIE_FOOD);
        pilot.Tap($"Mail{melonLetter}/Take");
        pilot.WaitUntil("the melons have come", () => !Letters.ContainsKey(melonLetter));
        CloseRewards(pilot, "melons");
        pilot.Tap("OnClickReceiveAllEvent");
        pilot.WaitUntil("only boxes are left", static () => Letters.Count == 4);
        CloseRewards(pilot, "all");
        pilot.TakePicture("boxes");
        pilot.Tap($"Mail{FindLetter(eITEM_TYPE.PACKAGE)}/Take");
        pilot.WaitUntil("the package stands there", static () => UIWindowManager.Instance?.GetPopup<UI_GachaResult>() is not null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("package");
        UIWindowManager.Instance!.GetPopup<UI_GachaResult>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("opened");
        pilot.CloseBox();
        pilot.WaitSeconds(0.6f);
        pilot.Tap($"Mail{FindLetter(eITEM_TYPE.SELECT_PACKAGE)}/Take");
        pilot.WaitUntil("there is a choice", static () => UIWindowManager.Instance?.GetPopup<UIPopupSelectGearBox>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("choice");
        UIWindowManager.Instance!.GetPopup<UIPopupSelectGearBox>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        TakeExpiredLetter(pilot, clock);
        return $"{Letters.Count} letters left";
    }

    public static void OpenMailbox(GamePilot pilot)
    {
        pilot.WaitSeconds(1f);
        pilot.Tap("MailButton");
        pilot.WaitUntil("the mailbox opens", static () => UIWindowManager.Instance?.GetPopup<UI_Mail>() is not null);
        pilot.WaitSeconds(0.6f);
    }

    static void CloseRewards(GamePilot pilot, string name)
    {
        pilot.WaitUntil("the presents are shown", static () => UIWindowManager.Instance?.GetPopup<UI_RewardPopup>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture($"taken-{name}");
        UIWindowManager.Instance!.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.WaitUntil("the mailbox is back", static () => UIWindowManager.Instance?.GetPopup<UI_RewardPopup>() is null);
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>
    /// The letter expires while the player is looking at it. The player is told, and the list only shows the letters that are left.
    /// </summary>
    static void TakeExpiredLetter(GamePilot pilot, AdjustableClock clock)
    {
        clock.Offset += TimeSpan.FromDays(40);
        pilot.Tap($"Mail{FindLetter(eITEM_TYPE.LUCKYBOX)}/Take");
        pilot.WaitUntil("a message is shown", static () => UIWindowManager.Instance?.GetPopup<UIMessageBoxOK>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("too-late");
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.WaitUntil("old letters are gone",
            static () => Letters.Values.All(static mail => mail.attachType != (byte)eITEM_TYPE.LUCKYBOX));
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("left");
    }
}
