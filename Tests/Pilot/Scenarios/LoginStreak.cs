/*
 * Follows one golfer's row of login days through three sessions that share a server and an
 * AdjustableClock. StartStreak takes day 1, the next session takes day 2 in time, and the last one
 * comes late, confirms the paid way back and takes day 3. OpenStreakMenu and TakeDayReward are the
 * steps that the sessions have in common. The clock is moved only between Quit and ReturnToLobby,
 * so the game meets the new day at its next login.
 */
using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Collects days with a golfer, misses one, and pays to continue.</summary>
sealed class LoginStreak : Scenario
{
    public override string Name => "days";

    public override string Summary => "days in a row with a golfer, a missed one, and the way back";

    static ContinueLoginEventManager LoginEvent => ContinueLoginEventManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        // The variable is kept because the server holds the same clock, and changing Offset later
        // moves the server's time.
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        StartStreak(pilot, eCHAR_TYPE.D02);
        pilot.Quit();

        clock.Offset += TimeSpan.FromDays(1);
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("waits");
        OpenStreakMenu(pilot);
        TakeDayReward(pilot, 2);
        pilot.Quit();

        // Offset adds up: after this line the server is four days ahead of the first session,
        // while only two prizes have been taken.
        clock.Offset += TimeSpan.FromDays(3);
        CommonSteps.ReturnToLobby(pilot);
        uint gemsBefore = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1);
        OpenStreakMenu(pilot);
        // This question stands before the prizes. Without confirming it, the wait at the start of
        // TakeDayReward would not be met.
        pilot.WaitUntil("the way back is offered", static () => Windows.GetPopup<UIMessageConfirmRejectPopup>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("missed");
        pilot.Tap("UIPopup_Check/OnClickConfirm");
        TakeDayReward(pilot, 3);
        // Had the gems risen instead, the unsigned difference would wrap to a huge number in the
        // default unchecked context and still differ from the price.
        uint paid = gemsBefore - CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1);
        if (paid != LoginStreakRepair.Price) throw new PilotException($"The way back cost {paid} gems.");
        return $"{LoginEvent.CurrentReceivedDay} days with {LoginEvent.CurrentReceivedCharacter}";
    }

    /// <summary>Goes from the lobby to the golfers and back, and takes the first day's prize.</summary>
    public static void StartStreak(GamePilot pilot, eCHAR_TYPE golfer)
    {
        // This expects the lobby on the screen, and the method also ends there, so a caller can
        // quit or go on with other lobby steps.
        OpenStreakMenu(pilot);
        pilot.TakePicture("golfers");
        pilot.Tap(new Vector2(640f, 360f));
        pilot.Drag(new Vector2(640f, 360f), new Vector2(760f, 360f));
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("touched");
        pilot.Tap($"Track{golfer}");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("question");
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        // Confirming the choice of golfer leads directly to the prizes, so the menu needn't be
        // opened again for day 1.
        TakeDayReward(pilot, 1);
        Windows.GetPopup<UIContinueLoginEventRewardPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
    }

    /// <summary>
    /// The second before the tap gives the lobby time to settle, and the one after the wait does
    /// the same for the menu.
    /// </summary>
    static void OpenStreakMenu(GamePilot pilot)
    {
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickContinueLoginEvent");
        pilot.WaitUntil("the golfers are shown", static () => Windows.GetMenu<UIContinueLoginEventMain>() is not null);
        pilot.WaitSeconds(1f);
    }

    /// <summary>
    /// The prizes must already be on their way when this is called, because it only waits for them
    /// and doesn't open them. It leaves them open afterwards, and closing them is up to the caller.
    /// </summary>
    static void TakeDayReward(GamePilot pilot, int day)
    {
        pilot.WaitUntil("the prizes are shown", static () => Windows.GetPopup<UIContinueLoginEventRewardPopup>() is not null);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture($"day{day}");
        pilot.Tap("OnClickReceive");
        pilot.WaitUntil($"day {day} is taken", () => LoginEvent.CurrentReceivedDay == day);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture($"taken{day}");
    }
}
