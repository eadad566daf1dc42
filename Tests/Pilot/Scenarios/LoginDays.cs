/*
 * Plays three visits on one server, with the clock moved forward between them. Begin chooses a
 * golfer and takes day 1, the second visit takes day 2 a day later, and the third comes after a
 * gap and pays to go on with day 3. Enter opens the golfers' menu from the lobby, and Take
 * collects one day's prize and waits until the manager has counted it. Each visit ends with Quit
 * before the clock leaps, and ReturnToLobby starts the next.
 */
using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Collects days with a golfer, misses one, and pays to continue.</summary>
sealed class LoginDays : Scenario
{
    public override string Name => "days";

    public override string Summary => "days in a row with a golfer, a missed one, and the way back";

    static ContinueLoginEventManager Tracks => ContinueLoginEventManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Begin(pilot, eCHAR_TYPE.D02);
        pilot.Quit();

        // One day is just the next day of the row, so the prizes are expected at once, with no
        // question about a way back.
        clock.Leap += TimeSpan.FromDays(1);
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        pilot.Picture("waits");
        Enter(pilot);
        Take(pilot, 2);
        pilot.Quit();

        // Three more days leave a gap in the row, which is what brings up the offer that is
        // awaited below.
        clock.Leap += TimeSpan.FromDays(3);
        Newcomer.ReturnToLobby(pilot);
        // The gems are read before the menu opens, so the difference taken after day 3 shows what
        // the way back cost.
        uint gems = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1);
        Enter(pilot);
        pilot.Until("the way back is offered", static () => Windows.GetPopup<UIMessageConfirmRejectPopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("missed");
        pilot.Tap("UIPopup_Check/OnClickConfirm");
        Take(pilot, 3);
        uint paid = gems - CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1);
        if (paid != LoginStreakRepair.Price) throw new PilotFault($"The way back cost {paid} gems.");
        return $"{Tracks.CurrentReceivedDay} days with {Tracks.CurrentReceivedCharacter}";
    }

    /// <summary>Goes from the lobby to the golfers and back, and takes the first day's prize.</summary>
    public static void Begin(GamePilot pilot, eCHAR_TYPE golfer)
    {
        // The player must be in the lobby, since Enter taps a button there.
        Enter(pilot);
        pilot.Picture("golfers");
        pilot.Tap(new Vector2(640f, 360f));
        pilot.Drag(new Vector2(640f, 360f), new Vector2(760f, 360f));
        pilot.Seconds(0.4f);
        pilot.Picture("touched");
        pilot.Tap($"Track{golfer}");
        pilot.Seconds(0.5f);
        pilot.Picture("question");
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        Take(pilot, 1);
        // Take leaves the prizes open, so they are closed here before the menu changes. The caller
        // then finds the player in the lobby.
        Windows.GetPopup<UIContinueLoginEventRewardPopup>()!.OnClose();
        pilot.Seconds(0.6f);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
    }

    static void Enter(GamePilot pilot)
    {
        pilot.Seconds(1f);
        pilot.Tap("OnClickContinueLoginEvent");
        pilot.Until("the golfers are shown", static () => Windows.GetMenu<UIContinueLoginEventMain>() is not null);
        pilot.Seconds(1f);
    }

    /// <summary>
    /// The day serves as a check as well as a picture name: the wait ends only when
    /// CurrentReceivedDay equals it, so taking the wrong day doesn't pass.
    /// </summary>
    static void Take(GamePilot pilot, int day)
    {
        pilot.Until("the prizes are shown", static () => Windows.GetPopup<UIContinueLoginEventRewardPopup>() is not null);
        pilot.Seconds(0.6f);
        pilot.Picture($"day{day}");
        pilot.Tap("OnClickReceive");
        pilot.Until($"day {day} is taken", () => Tracks.CurrentReceivedDay == day);
        pilot.Seconds(0.6f);
        pilot.Picture($"taken{day}");
    }
}
