using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>A friend's golfer plays a round of the open invitational instead of the player's second golfer.</summary>
sealed class InvitedFriend : Scenario
{
    public override string Name => "invited-friend";

    public override string Summary => "a friend's golfer comes along to the open invitational while a season of the league runs";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        LeagueGuest.MakeFriends(pilot);
        Windows.EnterMenu(eMENU_MODE.SINGLE_MODE);
        LeagueSeasons.Begin(pilot, eSINGLE_LEAGUE_TYPE.FULL, "season");
        pilot.ChangeAccount(static account =>
        {
            account.All<TOUR_INFO>().Put(0, new TOUR_INFO { grade = (byte)eTOUR_GRADE.PRO, tier = 3 });
            account.All<OPENINVITATIONAL_INFO>().Remove(0); // it belonged to another group
        });
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        Windows.EnterMenu(eMENU_MODE.TOUR_ENTRANCE);
        pilot.Until("a friend may come", static () => GamePilot.IsInLobby && SceneObject.Find("OnTouchJoinWithFriend") is { Active: true });
        pilot.Seconds(1f);
        pilot.Picture("gate");
        pilot.Tap("OnTouchJoinWithFriend");
        pilot.Until("the week's greeting is shown", static () => Windows.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Tap(nameof(UI_OpenInvitationalStartPopup));
        pilot.Until("a friend's golfer is known", static () => Windows.GetPopup<UI_SingleLeagueFriendCharacterPopup>() is not null
            && FriendManager.Instance.FriendCharacters.Count > 0);
        pilot.Seconds(1f);
        pilot.Picture("friends");
        pilot.Tap("TakeAlong");
        pilot.Seconds(1f);
        pilot.Picture("team");
        Windows.GetMenu<UI_SingleLeague>()!.m_startButtons[0].OnTouchStart();
        pilot.Seconds(1f);
        pilot.Tap("OnClickGoOn");
        LeagueGuest.PlayInTurns(pilot);
        return $"{CPlayerManager.CurPlayerInstance()!.mCharType} came along";
    }
}
