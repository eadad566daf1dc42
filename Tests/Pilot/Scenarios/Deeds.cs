using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>What is there for players who stay, one thing after the other; and all of it again at the next login.</summary>
sealed class Deeds : Scenario
{
    public override string Name => "deeds";

    public override string Summary => "the biscuit tin, the gate of the tour, and all of it again at the next login";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        uint biscuits = TakeTin(pilot);
        long pot = SeeGate(pilot, "gate");

        pilot.Quit();
        clock.Leap += TimeSpan.FromHours(9);
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        pilot.Picture("tins-again");
        if (TimeEventManager.Instance.EventInfo?.rewardableCount != 2) throw new PilotFault("Nobody has baked.");
        if (SeeGate(pilot, "gate-again") != pot) throw new PilotFault("The pot has changed.");
        return $"{biscuits} gold in the first tin, {pot} in the pot";
    }

    /// <summary>Takes the one that is ready, and looks at what the next ones will hold.</summary>
    static uint TakeTin(GamePilot pilot)
    {
        pilot.Picture("tin");
        uint before = Purse.Gold;
        pilot.Tap("TakeTin");
        pilot.Until("the tin is there", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("tin-comes");
        MenuTour.PutGreetingsAway(pilot);
        pilot.Picture("shelf");
        pilot.Tap("AwaitTin");
        pilot.Seconds(1f);
        pilot.Picture("tins");
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        return Purse.Gold - before;
    }

    /// <summary>Through the gate into the invitational, and back the same way.</summary>
    static long SeeGate(GamePilot pilot, string picture)
    {
        pilot.Tap("OnClickCompetition");
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickTourMenu");
        pilot.Until("the gate is open", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_TourEntrance>() is not null && SceneObject.Find("OnTouchJoin") is not null);
        pilot.Seconds(1f);
        pilot.Picture(picture);
        pilot.Tap("OnTouchJoin");
        pilot.Until("the invitational is open", static () => Windows.GetMenu<UI_OpenInvitational>() is { m_mainObj.Active: true } || Windows.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        MenuTour.PutGreetingsAway(pilot);
        foreach (eMENU_MODE above in (eMENU_MODE[])[eMENU_MODE.TOUR_ENTRANCE, eMENU_MODE.LOBBY])
        {
            pilot.Press(Key.Back);
            pilot.Until($"{above} is back", () => GamePilot.IsInLobby && Windows.CurrentMenu == above);
            pilot.Seconds(0.5f);
        }
        return OpenInvitationalManager.Instance.GetPot(eITEM_TYPE.GOLD);
    }
}
