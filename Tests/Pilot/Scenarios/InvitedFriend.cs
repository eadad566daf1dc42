using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>A friend's golfer plays a round of the open invitational instead of the player's second golfer.</summary>
sealed class InvitedFriend : Scenario
{
    public override string Name => "invited-friend";

    public override string Summary => "a friend's golfer comes along to the open invitational while a season of the league runs";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        LeagueGuest.AcceptFriends(pilot);
        Windows.EnterMenu(eMENU_MODE.SINGLE_MODE);
        LeagueSeasons.StartSeason(pilot, eSINGLE_LEAGUE_TYPE.FULL, "season");
        pilot.ChangeAccount(static account =>
        {
            account.All<TOUR_INFO>().Put(0, new TOUR_INFO { grade = (byte)eTOUR_GRADE.PRO, tier = 3 });
            account.All<OPENINVITATIONAL_INFO>().Remove(0); // it belonged to another group
        });
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        Windows.EnterMenu(eMENU_MODE.TOUR_ENTRANCE);
        pilot.WaitUntil("a friend may come", static () => GamePilot.IsInLobby
            && SceneObject.Find("OnTouchJoinWithFriend") is { Active: true });
        pilot.WaitSeconds(1f);
        pilot.TakePicture("gate");
        pilot.Tap("OnTouchJoinWithFriend");
        pilot.WaitUntil("the week's greeting is shown", static () => Windows.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap(nameof(UI_OpenInvitationalStartPopup));
        pilot.WaitUntil("a friend's golfer is known", static () => Windows.GetPopup<UI_SingleLeagueFriendCharacterPopup>() is not null
            && FriendManager.Instance.FriendCharacters.Count > 0);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("friends");
        pilot.Tap("TakeAlong");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("team");
        Windows.GetMenu<UI_SingleLeague>()!.m_startButtons[0].OnTouchStart();
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickGoOn");
        LeagueGuest.PlayInterruptedTurns(pilot);
        return $"{CPlayerManager.CurPlayerInstance()!.mCharType} came along";
    }
}
