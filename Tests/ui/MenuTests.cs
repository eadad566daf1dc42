using AssetBundles;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class MenuTests : WidgetTest
{
    /// <summary>After a round, the lobby opens in the menu from which the player began it.</summary>
    [Theory]
    [InlineData(eNETWORK_TYPE.SINGLE, eGAME_RULE.STROKE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR, false, eMENU_MODE.TOUR_MODE)]
    [InlineData(eNETWORK_TYPE.SINGLE, eGAME_RULE.STROKE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE, false, eMENU_MODE.LOBBY)]
    [InlineData(eNETWORK_TYPE.SINGLE, eGAME_RULE.STROKE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE, true, eMENU_MODE.TUTORIAL_TIP_MODE)]
    [InlineData(eNETWORK_TYPE.MULTI, eGAME_RULE.MATCH, default(eSINGLE_GAME_MODE), false, eMENU_MODE.MATCH_MODE)]
    public void A_round_returns_to_its_menu(eNETWORK_TYPE network, eGAME_RULE rule, eSINGLE_GAME_MODE mode, bool isGameTipMode,
        eMENU_MODE menu)
    {
        Windows.SetMenuStackForGameMode(rule, network, mode, default, isGameTipMode, isFriendlyMatch: false, isEventModeLobby: false);
        Assert.Equal(menu, Windows.PreviousMenuMode);

        Windows.MenuOverwrite = eMENU_MODE.GEAR;
        Windows.CheckDisposableMenu();
        Assert.Equal(eMENU_MODE.GEAR, Windows.PreviousMenuMode);
        Assert.Equal(eMENU_MODE.DEFAULT, Windows.MenuOverwrite);
    }

    [Fact]
    public void The_old_menu_closes_and_the_way_back_is_known()
    {
        UIMenuBase lobby = Open(eMENU_MODE.LOBBY);
        Assert.Equal(eMENU_MODE.LOBBY, Windows.CurrentMenu);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        Assert.Same(lobby, Windows.CurrentMenuBase);
        Assert.Equal(eMENU_MODE.DEFAULT, Windows.UpperMenuMode);

        UIMenuBase roundMenu = Open(eMENU_MODE.IN_GAME);
        Assert.True(lobby == null);
        Assert.Equal(eMENU_MODE.LOBBY, Windows.PreviousMenuMode);
        Assert.Same(roundMenu, Windows.CurrentMenuBase);
    }

    /// <summary>After a round, the lobby opens below the menu to which its back button leads.</summary>
    [Fact]
    public void A_menu_reached_only_by_going_back_is_on_the_way_back_too()
    {
        Windows.SetMenuStackForGameMode(eGAME_RULE.STROKE, eNETWORK_TYPE.SINGLE, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL,
            default, isGameTipMode: false, isFriendlyMatch: false, isEventModeLobby: false);
        Open(eMENU_MODE.TOUR_OPEN_INVITATIONAL, isPrevious: true);
        Assert.Equal(eMENU_MODE.TOUR_ENTRANCE, Windows.UpperMenuMode);
        Open(eMENU_MODE.TOUR_ENTRANCE, isPrevious: true);
        Open(eMENU_MODE.PRIDE);
        Assert.Equal(eMENU_MODE.TOUR_ENTRANCE, Windows.BackButtonMenu);
        Open(eMENU_MODE.TOUR_ENTRANCE, isPrevious: true);
        Assert.Equal(eMENU_MODE.LOBBY, Windows.PreviousMenuMode);
    }

    /// <summary>A player who has no room for a purchase goes to the bag, and then wants to continue shopping.</summary>
    [Fact]
    public void The_way_back_from_the_bag_leads_to_the_shop_unless_the_table_says_otherwise()
    {
        DataLoadManager.Instance.LoadData();
        foreach (eMENU_MODE menu in (eMENU_MODE[])[eMENU_MODE.LOBBY, eMENU_MODE.GACHA, eMENU_MODE.GEAR]) Open(menu);
        Assert.Equal(eMENU_MODE.GACHA, Windows.BackButtonMenu);
        MenuTables.Instance.BackButtonExceptions.Add(
            new BackBtnControlData { startMode = eMENU_MODE.GEAR, targetMode = eMENU_MODE.GACHA, resultMenu = eMENU_MODE.MISSION });
        Assert.Equal(eMENU_MODE.MISSION, Windows.BackButtonMenu);
    }

    [Fact]
    public void A_menu_that_fails_to_open_does_not_leave_the_screen_dark()
    {
        Open(eMENU_MODE.LOBBY);
        Windows.WindowChangeStateCallback = static _ => throw new InvalidOperationException("It has nothing to show.");
        Log.Strict = false;
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.PRIDE));
        Run(2f);
        Assert.Equal(eFadingType.fadeInFinish, UIManager.Instance!.FadeInOut!.GetFadingControl(eFadingEffectType.color)!.FadingType);
    }

    /// <summary>The clubhouse takes seconds to load for the first time.</summary>
    [Fact]
    public void A_menu_that_follows_a_loading_picture_is_built_behind_it_and_not_in_the_dark()
    {
        DataLoadManager.Instance.LoadData();
        UIBackground loading = UIBackground.Instance ?? new SceneObject("Loading").Add<UIBackground>();
        loading.StartLoadingScreen("");
        Assert.True(loading.IsShown);
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.LOBBY));
        var fade = (UIFadeInOutColorControl)UIManager.Instance!.FadeInOut!.GetFadingControl(eFadingEffectType.color)!;
        float maxDarkness = 0f;
        for (int i = 0; i < 60 && loading.IsShown; i++)
        {
            Run(0.05f);
            maxDarkness = MathF.Max(maxDarkness, fade.image.Color.A);
        }
        Assert.Equal((0f, false), (maxDarkness, loading.IsShown));
    }

    /// <summary>Otherwise, a mixture of both pictures would be behind it.</summary>
    [Fact]
    public void A_popup_waits_until_the_loading_picture_has_gone()
    {
        DataLoadManager.Instance.LoadData();
        UIBackground loading = UIBackground.Instance ?? new SceneObject("Loading").Add<UIBackground>();
        loading.StartLoadingScreen("");
        loading.EndScreenEffectDissolve();
        UIPopupBase popup = Windows.ShowMessagePopup("A new day!")!;
        for (int i = 0; i < 60 && !popup.IsEntered; i++) Run(0.02f);
        Assert.Equal((true, false), (popup.IsEntered, loading.IsDissolving));
    }

    [Fact]
    public void A_force_closed_menu_notifies_its_opener()
    {
        bool isNotified = false;
        Open(eMENU_MODE.LOBBY, new Metadata { { "closeCallback", (Action)(() => isNotified = true) } });
        Windows.ForceCloseAllMenu();
        Assert.True(isNotified);
        Assert.Null(Windows.CurrentMenuBase);
        Assert.Null(Windows.Topbar);
    }

    [Fact]
    public void Team_matches_wait_for_a_touch_on_their_lock()
    {
        Assert.Equal(CTextData.GetText("TEAM_RANKING_038"), Windows.GetUnlockText(eMENU_MODE.TEAMMATCH_MAIN));
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        Assert.Null(Windows.GetUnlockText(eMENU_MODE.TEAMMATCH_MAIN));
    }

    [Fact]
    public void Locked_modes_show_the_players_progress()
    {
        LoginData.Instance.teamName = "Larks"; // guests have no such cards
        MatchModeManager matches = MatchModeManager.Instance;
        matches.Parse();
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { ladderPoint = 450, seasonBestLadderPoint = 450 }, isUpdate: false);
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = 1, level = 7 });
        Windows[eMENU_MODE.TEAMMATCH_MAIN]!.menuOpenLevel = 10;
        Windows[eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT]!.menuOpenCondition = Windows[eMENU_MODE.MATCH_SWITCH_MODE]!.menuOpenCondition;
        SceneObject cards = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_LOBBY_START_MODESELECT")!.Create(MainCanvas);
        Run(0.02f);
        ModeLevelChecker teamCard = cards.GetInChildren<ModeLevelChecker>(includeHidden: true)!;
        SingleModeEnterBtn leagueCard = cards.GetInChildren<SingleModeEnterBtn>(includeHidden: true)!;
        Assert.Equal(("7", "/10", 0.7f), (teamCard.m_currentValue.text, teamCard.m_maxValue.text, teamCard.m_slider.Value));
        Assert.Equal(("450", "/700", MODEBTN_STATE.NOT_OPEN),
            (leagueCard.m_currentValue.text, leagueCard.m_maxValue.text, leagueCard.State));
    }

    [Fact]
    public void A_mode_opens_with_its_grades_prize()
    {
        MatchModeManager matches = MatchModeManager.Instance;
        matches.Parse();
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { ladderPoint = 450, seasonBestLadderPoint = 450 }, isUpdate: false);
        Assert.Equal("Opens at Bronze: 700 match points. You have 450.", Windows.GetUnlockText(eMENU_MODE.MATCH_SWITCH_MODE));
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { ladderPoint = 690, seasonBestLadderPoint = 707 }, isUpdate: false);
        Assert.Equal("Your Bronze prize opens this. Go and take it!", Windows.GetUnlockText(eMENU_MODE.MATCH_SWITCH_MODE));
        Open(eMENU_MODE.PROGRESS);
        Windows.EnterMenu(eMENU_MODE.MATCH_SWITCH_MODE);
        Loop.Step(0.1f);
        Assert.Equal("Your Bronze prize opens this. Go and take it!", Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text);
        matches.UpdateMatchProgressReceivedId(9);
        Assert.Null(Windows.GetUnlockText(eMENU_MODE.MATCH_SWITCH_MODE));
    }

    /// <summary>Players must not read that a mode opens if it was open before, or stays closed.</summary>
    [Fact]
    public void Modes_open_at_their_grade()
    {
        MatchModeManager.Instance.Parse();
        Assert.Equal(MenuTables.Instance.GlobalMenus.Where(static menu => menu.menuOpenCondition > 0)
            .Select(static menu => (menu.menuMode, menu.menuOpenCondition)).Order(),
            MatchModeManager.Instance.GetAllMatchGradeRewardData()
                .Where(static step => step.UnlockedMenu != eMENU_MODE.DEFAULT).Select(static step => (step.UnlockedMenu, step.id)).Order());
    }

    /// <summary>Otherwise, new grass would replace the old one while the golfer is standing on it.</summary>
    [Fact]
    public void A_course_that_is_still_downloading_cannot_be_played()
    {
        MatchModeManager.Instance.Parse();
        new SceneObject(nameof(AssetBundleManager)).Add<AssetBundleManager>(); // it forgets the files when the test ends
        AssetBundleManager.SetAwaitedBundles(["c01h01", "c01h02", "icons"]);
        Assert.False(Windows.CanPlayStage(1010));
        Assert.False(Windows.GetMenuOpenConditions(eMENU_MODE.TOUR_MODE));
        Assert.False(Windows.GetMenuOpenConditions(eMENU_MODE.FRIENDLYMATCH));
        Assert.False(Windows.CanJoinOthers());
        Assert.True(Windows.CanPlayStage(1020));
        Assert.True(Windows.GetMenuOpenConditions(eMENU_MODE.GEAR));
    }

    static UIMenuBase Open(eMENU_MODE menu, Metadata? bag = null, bool isPrevious = false)
    {
        Windows.RunMenuChange([new(menu), new(bag), new(isPrevious), new(false)]);
        return Windows.CurrentMenuBase!;
    }
}
