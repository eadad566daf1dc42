using Q4.GAME;

namespace Plumefrolic;

/// <content>Starting or leaving the match.</content>
public sealed partial class UITeamMatchMemberSelect
{
    public void GameStart()
    {
        if (stage is null || !m_GameStartBtn.Interactable) return;
        m_GameStartBtn.Interactable = false;
        var bonus = new TeamMatchBonus(StageId, theirs.Team, m_userInfo.supportCaddie, m_otherCaddieAbt);
        List<TeamMatchManager.SimulationData> blue = [], red = [];
        for (int hole = 0; hole < mine.Deck.Count; hole++)
        {
            uint course = stage.mCourseID_Array[hole];
            int cups =
                CourseCollisionDataManager.Instance.GetCourseData(
                    CCourseData.Instance.GetHoleByID(course)!.mSceneName)?.m_HolePosition.Count ?? 1;
            // the same cup for both teams; the last one, which is the hardest, is never drawn
            int cup = RandomSource.Shared.Range(0, cups - 1);
            eCHAR_TYPE own = mine.Deck[hole], other = theirs.Deck[hole];
            blue.Add(new TeamMatchManager.SimulationData(true, course, cup, Golfers.MakeDeckInfo(own),
                BuffAbility: m_characterButtons.Find(golfer => golfer.m_charType == own)!.PlayerAbilityBuff));
            FriendCharacterProfile profile = m_userInfo.dicEnemyFriendProfile[other];
            red.Add(new TeamMatchManager.SimulationData(false, course, cup, m_userInfo.dicEnemyPlayDeckInfo[other], profile,
                bonus.For(other, TeamMatchManager.GetCreateCharacterStat(profile))));
        }
        Windows.ShowTeamMatchReady(StageId, blue, TeamMatches.GetOwnTeam(), red, m_userInfo);
    }

    public void ShowGiveUpWindow() => Windows.ShowMessagePopupWithClose(CTextData.GetText("INGAME_MENU_02"), "TEAM_GIVE_UP", BackToMenu);

    /// <summary>Gives up the match, and updates the menu with the lost points.</summary>
    void BackToMenu()
    {
        TeamMatchUserInfo own = TeamMatches.GetOwnTeam();
        Network.SendTeamMatchResult(eRESULT.GIVEUP, SideOf(own), SideOf(m_userInfo), record: null, SingleRoundingSave.Instance.SaveKey)
            .Await(AskForSeason);

        static TeamMatchSide SideOf(TeamMatchUserInfo team) => new(team.userName, team.vexaKey, team.ladderPoint, team.rank);
    }

    /// <summary>Continues even if the request fails, because the match is over.</summary>
    void AskForSeason() =>
        Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_TEAM_RANK_DATA], Leave, new PacketErrorTrigger(Leave));

    void Leave()
    {
        TeamMatchModeDataManager.Instance.Clear();
        if (Windows.GetMenu<UITeamMatchMain>() is { } menu)
        {
            menu.ClearOpponent();
            menu.InPageRefreshMyInfo();
        }
        SoundManager.Instance?.PlayBGMForMenuAndCourse($"{eMENU_MODE.TEAMMATCH_MAIN}", loop: true);
        if (this != null) mainModule?.OnClose();
    }
}
