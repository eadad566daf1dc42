using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ProfileWindowTests : ConnectedLobbyTest
{
    const int FrontNine = 1010;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>A newcomer's golfers have nothing else, and the page says "Click a thing to see more".</summary>
    [Fact]
    public void Everything_golfers_start_with_or_receive_can_be_viewed()
    {
        var otherProfile = new ProfileView(7, "Orla");
        otherProfile.Golfers[eCHAR_TYPE.D03] = ProfileGolfer.FromServer(new FriendCharacterProfile { charType = eCHAR_TYPE.D03 });
        var profile = (UI_Profile)Windows.ShowFriendProfile(otherProfile)!;
        pilot.WaitSeconds(0.5f);
        foreach (UI_ProfileGear gearSlot in (UI_ProfileGear[])[profile.m_characterPanel.m_Gear[0], profile.m_Costume[0]])
        {
            gearSlot.OnClickInfo();
            pilot.WaitUntil("its description is shown", static () => Windows.GetPopup<UI_PopupNoticeItemInfo>() is not null);
            Windows.GetPopup<UI_PopupNoticeItemInfo>()!.OnClose();
            pilot.WaitSeconds(0.5f);
        }
    }

    /// <summary>The campus has its own world in front of the lobby's stage.</summary>
    [Fact]
    public void A_player_who_is_looked_up_from_the_campus_stands_beside_his_profile()
    {
        Windows.EnterMenu(eMENU_MODE.TEAM_ACTIVITY_MAIN);
        pilot.WaitUntil("the campus is there", static () => Windows.GetMenu<UITeamActivityMain>() is not null);
        UIPopupBase profile = Windows.ShowMyProfile(new ProfileView(7, "Orla"))!;
        pilot.WaitSeconds(0.5f);
        Assert.True(IsStageVisible());
        profile.OnClose();
        pilot.WaitSeconds(0.5f);
        Assert.False(IsStageVisible());

        static bool IsStageVisible() => LobbyStage.Current!.Object.Get<Engine.Camera>()!.Enabled;
    }

    /// <summary>The clan's own menu can't be opened then.</summary>
    [Fact]
    public void In_a_round_the_players_own_profile_leads_to_his_clans_public_page()
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        ClanModel clan = ClanManager.Instance.ConvertClanInfo(1, score: 0, new CLUB_MAIN_INFO())!;
        var profile = (UI_ProfilePopup)Windows.ShowMyProfile(new ProfileView(LoginData.Instance.playerID, "Larks") { Clan = clan })!;
        pilot.WaitSeconds(0.5f);
        profile.OnClickPlayerClub();
        pilot.WaitUntil("the clan is there", static () => Windows.GetPopup<UI_ClanJoinPopup>() is not null);
    }

    /// <summary>The guide's text says "here". A player who closes the profile too quickly gets it the next time.</summary>
    [Fact]
    public void A_player_explaining_his_own_profile_leaves_with_it()
    {
        Assert.Contains("own_profile", StoryManager.Instance.GuideNotes);
        QuestManager questManager = QuestManager.Instance;
        QuestManager.ShouldSkipGuides = false;
        foreach (bool isQuick in (bool[])[true, false])
        {
            UIPopupBase profile = Windows.ShowMyProfile(new ProfileView(LoginData.Instance.playerID, "Larks"))!;
            pilot.WaitUntil("a guide is on its way",
                () => isQuick ? questManager.IsPlayingTutorial : questManager is { IsSpeaking: true, IsUncovered: true });
            profile.OnClose();
            pilot.WaitSeconds(1.5f);
            Assert.Equal((false, false), (questManager.IsPlayingTutorial, questManager.IsSpeaking));
        }
    }

    /// <summary>The holes of the story aren't in the course records, but their birdies are counted right below.</summary>
    [Fact]
    public void The_best_hole_matches_the_best_result_counted_beside_it()
    {
        var newcomersProfile = new ProfileView(7, "Orla")
        {
            Records = { playerInfo = { totalPlayHoleCnt = 9, parCnt = 4, birdieCnt = 2 } }
        };
        var profile = (UI_ProfilePopup)Windows.ShowMyProfile(newcomersProfile)!;
        Assert.Equal("Birdie", profile.m_InfoPanel.m_BestHole.text);
    }

    /// <summary>The second level takes 160, after the first one's 100.</summary>
    [Fact]
    public void The_teams_progress_in_its_profile_matches_the_lobby()
    {
        (CAccountLevelData.Instance.AccountInfo.PlayerAccountLevel, CAccountLevelData.Instance.AccountInfo.PlayerAccountExp) = (2, 140);
        UI_ProfilePlayerInfoPanel ownInfo =
            ((UI_ProfilePopup)Windows.ShowMyProfile(new ProfileView(LoginData.Instance.playerID, "Larks"))!).m_InfoPanel;
        Assert.Equal(("Team experience: 40 of 160", 0.25f), (ownInfo.m_curExpTxt.text, ownInfo.m_ImgExpPercentageImg.Value));
    }

    /// <summary>Otherwise, "45%" would stand above a lead of "5.0".</summary>
    [Fact]
    public void A_lead_is_formatted_like_the_figure_it_belongs_to()
    {
        var otherProfile = new ProfileView(7, "Orla");
        otherProfile.Records.courseDic[1] = new COURSE_RECORD { playholeCnt = 20, TshotCnt = 20, fairwayCnt = 9 };
        otherProfile.OwnCourseRecords[1] = new COURSE_RECORD { playholeCnt = 20, TshotCnt = 20, fairwayCnt = 10 };
        UI_ProfileCourseInfo coursePage = ((UI_ProfilePopup)Windows.ShowMyProfile(otherProfile)!).m_coursePanel;
        coursePage.Init(otherProfile);
        Assert.Equal(("45%", "▲ 5"),
            (coursePage.m_FairwayPercentageTxt.Content, coursePage.Object.Get<UI_ProfileComparison>()!.m_Compare[1].text));
    }

    [Fact]
    public void A_drawn_match_is_not_a_loss()
    {
        var fairProfile = new ProfileView(7, "Orla")
        {
            Progress = { match = { totalMatchCnt = 6, totalMatchWinCnt = 3, totalMatchDrawCnt = 1 } }
        };
        var profile = (UI_ProfilePopup)Windows.ShowMyProfile(fairProfile)!;
        profile.m_contentsProgressPanel.Init(fairProfile);
        Assert.Equal(("3", "2", "1"), profile.m_contentsProgressPanel.m_Match is var matches
            ? (matches.m_Won.Content, matches.m_Lost.Content, matches.m_Drawn.Content) : default);
    }

    [Fact]
    public void A_golfer_is_as_strong_in_the_profile_as_on_its_own_page()
    {
        Windows.EnterMenu(eMENU_MODE.CHARACTER);
        pilot.WaitUntil("the golfers are there", static () => Windows.GetMenu<UI_Character>() is not null);
        string[] pageStats = [.. Windows.GetMenu<UI_Character>()!.m_Card.m_statTexts.Select(static stat => stat.text)];
        var ownProfile = new ProfileView(LoginData.Instance.playerID, "Larks");
        ownProfile.Golfers[eCHAR_TYPE.D01] = ProfileGolfer.CreateOwn(eCHAR_TYPE.D01);
        var profile = (UI_ProfilePopup)Windows.ShowMyProfile(ownProfile)!;
        profile.m_characterPanel.Init(ownProfile, ownProfile.Golfers[eCHAR_TYPE.D01], static _ => { });
        Assert.Equal(pageStats, profile.m_characterPanel.m_statTexts.Select(static stat => $"{float.Parse(stat.text):0}")); // with tenths
    }

    /// <summary>A course record only knows the score of a hole in one, and calls it an eagle.</summary>
    [Fact]
    public void A_hole_in_one_is_the_best_hole_across_all_courses_too()
    {
        var luckyProfile = new ProfileView(7, "Orla") { Records = { playerInfo = { totalPlayHoleCnt = 9, holeinoneCnt = 1 } } };
        luckyProfile.Records.courseDic[1] = new COURSE_RECORD { courseId = 1, playholeCnt = 9, bestScore = -2 };
        var profile = (UI_ProfilePopup)Windows.ShowMyProfile(luckyProfile)!;
        profile.m_coursePanel.Init(luckyProfile);
        Assert.EndsWith(profile.m_InfoPanel.m_BestHole.text, profile.m_coursePanel.m_BestRecordTxt.text);
    }
}
