/*
 * Turns the two finished lineups into the data for a match, or gives the match up. Giving up runs
 * in steps, each started by the end of the one before: BackToMenu sends the result, RequestSeason
 * fetches the new points, and ReturnToMenu clears the save and updates the menu.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <content>Starting or leaving the match.</content>
public sealed partial class UITeamMatchMemberSelect
{
    public void GameStart()
    {
        // CheckMemberSet enables the button only when both lineups are full and the opponent's has
        // been shown, so the loop below can rely on a golfer for every hole.
        if (stage is null || !m_GameStartBtn.Interactable) return;
        m_GameStartBtn.Interactable = false;
        var bonus = new TeamMatchBonus(StageId, opponentLineup.Team, m_userInfo.supportCaddie, m_otherCaddieAbt);
        List<TeamMatchManager.SimulationData> blue = [], red = [];
        for (int hole = 0; hole < ownLineup.Deck.Count; hole++)
        {
            uint course = stage.mCourseID_Array[hole];
            // A course without collision data counts as having one cup.
            int cupCount =
                CourseCollisionDataManager.Instance.GetCourseData(
                    CCourseData.Instance.GetHoleByID(course)!.mSceneName)?.m_HolePosition.Count ?? 1;
            // the same cup for both teams; the last one, which is the hardest, is never drawn
            int cup = RandomSource.Shared.Range(0, cupCount - 1);
            eCHAR_TYPE ownGolfer = ownLineup.Deck[hole], opponentGolfer = opponentLineup.Deck[hole];
            blue.Add(new TeamMatchManager.SimulationData(true, course, cup, Golfers.MakeDeckInfo(ownGolfer),
                BuffAbility: m_characterButtons.Find(golfer => golfer.m_charType == ownGolfer)!.PlayerAbilityBuff));
            // The indexers throw for a golfer whose data isn't loaded, so the opponent's lineup
            // may hold only golfers from the loaded profiles.
            FriendCharacterProfile profile = m_userInfo.dicEnemyFriendProfile[opponentGolfer];
            red.Add(new TeamMatchManager.SimulationData(false, course, cup, m_userInfo.dicEnemyPlayDeckInfo[opponentGolfer], profile,
                bonus.GetPoints(opponentGolfer, TeamMatchManager.GetCreateCharacterStat(profile))));
        }
        Windows.ShowTeamMatchReady(StageId, blue, TeamMatches.GetOwnTeam(), red, m_userInfo);
    }

    public void ShowGiveUpWindow() => Windows.ShowMessagePopupWithClose(CTextData.GetText("INGAME_MENU_02"), "TEAM_GIVE_UP", BackToMenu);

    /// <summary>Gives up the match, and updates the menu with the lost points.</summary>
    void BackToMenu()
    {
        TeamMatchUserInfo ownTeam = TeamMatches.GetOwnTeam();
        Network.SendTeamMatchResult(eRESULT.GIVEUP, GetSide(ownTeam), GetSide(m_userInfo), record: null,
            SingleRoundingSave.Instance.SaveKey)
            .Await(RequestSeason);

        static TeamMatchSide GetSide(TeamMatchUserInfo team) => new(team.userName, team.vexaKey, team.ladderPoint, team.rank);
    }

    /// <summary>Continues even if the request fails, because the match is over.</summary>
    void RequestSeason() =>
        Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_TEAM_RANK_DATA], ReturnToMenu,
            new PacketErrorTrigger(ReturnToMenu));

    void ReturnToMenu()
    {
        // The saved match is cleared only here, after the result was accepted and the season
        // request has ended, so it stays stored until then.
        TeamMatchSaves.Clear();
        if (Windows.GetMenu<UITeamMatchMain>() is { } menu)
        {
            menu.ClearOpponent();
            menu.InPageRefreshMyInfo();
        }
        SoundManager.Instance?.PlayBGMForMenuAndCourse($"{eMENU_MODE.TEAMMATCH_MAIN}", loop: true);
        // This window may be gone after two requests. The save, the menu and the music are handled
        // regardless, and only closing needs the window.
        if (this != null) mainModule?.OnClose();
    }
}
