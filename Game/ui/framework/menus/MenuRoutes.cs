using System.Collections.Frozen;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>Every menu that can be entered: one line each.</summary>
static class MenuRoutes
{
    public static readonly eSERVER_GAME_REQ[] RewardRequests =
    [
        GAME_REQ_GEARS_INFO, GAME_REQ_GEAR_SCROLL_INFO, GAME_REQ_SPEND_INFO, GAME_REQ_SKILL_CARD_INFO, GAME_REQ_TICKET_INFO,
        GAME_REQ_GEAR_PIECE_INFO, GAME_REQ_BOOSTER_INFO,
    ];

    public static readonly eSERVER_GAME_REQ[] RewardAndPackageRequests =
        [.. RewardRequests, GAME_REQ_PERIOD_PACKAGE_INFO, GAME_REQ_GRADEUP_PACKAGE_INFO, GAME_REQ_COSTUME_PIECE_INFO];

    public static readonly eSERVER_GAME_REQ[] TeamRequests =
    [
        GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_CHARLIST_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_COSTUME_INFO, GAME_REQ_CADDIE_INFO,
        GAME_REQ_SPEND_INFO, GAME_REQ_SHOP_INFO, GAME_REQ_MATCH_INFO, GAME_REQ_TICKET_INFO,
    ];

    static readonly eSERVER_GAME_REQ[] TourRequests =
        [GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_TOUR_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_SPEND_INFO, GAME_REQ_OPENINVITATIONAL_INFO];

    static readonly MenuRoute NoRoute = new("");

    static readonly FrozenDictionary<eMENU_MODE, MenuRoute> All = new Dictionary<eMENU_MODE, MenuRoute>
    {
        [eMENU_MODE.LOBBY] = new("UI_MainMenu"),
        [eMENU_MODE.IN_GAME] = new("UI_InGame"),
        [eMENU_MODE.LEADER_SELECT] = new("UI_LeaderSelect"),
        [eMENU_MODE.TEAM_NAME_SETTING] = new("UI_TeamNameSetting"),

        // Golfers and their items
        [eMENU_MODE.CHARACTER] = new("UI_Character", RewardAndPackageRequests),
        [eMENU_MODE.CHARACTER_INFO] = new("UI_CharacterInfo"),
        [eMENU_MODE.CADDIE] = new("UI_Caddie", RewardAndPackageRequests),
        [eMENU_MODE.CADDIE_INFO] = new("UI_CaddieInfo"),
        [eMENU_MODE.GEAR] = new GearMenuRoute(),
        [eMENU_MODE.FITTINGROOM_CHARACTER] = new("UI_CostumeCharacter"),
        [eMENU_MODE.FITTINGROOM_CADDIE] = new CaddieFittingMenuRoute(),
        [eMENU_MODE.COSTUME_BOOK] = new("UI_CostumeBook"),
        [eMENU_MODE.PRIDE] = new("UI_Pride"),

        // Shops
        [eMENU_MODE.GACHA] = new GachaMenuRoute(),
        [eMENU_MODE.COSTUME_SHOP] = new CostumeShopMenuRoute(),

        // For a single player
        [eMENU_MODE.PRACTICE] = new("UIMenuPracticeMode"),
        [eMENU_MODE.TRAINING_MODE] = new CampusMenuRoute(eCAMPUS_PLACE.COURSE_PRACTICE, "UI_Training",
            GAME_REQ_TRAINING_COURSE_INFO, GAME_REQ_STAGE_MODE_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_SPEND_INFO, GAME_REQ_SINGLE_GAME_INFO),
        [eMENU_MODE.TUTORIAL_TIP_MODE] = new("UIMenuGameTip", RewardAndPackageRequests),
        [eMENU_MODE.STORY_MODE_CHAPTER_INFO] = new("UI_GameMode", GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_SPEND_INFO),
        [eMENU_MODE.TOUR_MODE] = new TourMenuRoute { GradeLockTexts = ("COMPETITION_OPEN", "COMPETITION_OPEN_2"), Courses = MatchCourses },
        [eMENU_MODE.TOUR_ENTRANCE] = new("UI_TourEntrance", TourRequests) { ChecksShortCuts = true, Courses = MatchCourses },
        [eMENU_MODE.TOUR_OPEN_INVITATIONAL] = new("UI_OpenInvitational", TourRequests),
        [eMENU_MODE.TOUR_OPEN_INVITATIONAL_FRIEND] = new("UI_SingleLeague", [GAME_REQ_CADDIE_INFO, .. TourRequests]),
        [eMENU_MODE.MINIGAME_MODE] =
            new("UI_MINIGAME", GAME_REQ_TICKET_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_SPEND_INFO, GAME_REQ_SINGLE_GAME_INFO)
            { GradeLockTexts = ("MINIGAME_OPEN", "MINIGAME_OPEN_2"), ChecksShortCuts = true, Courses = static () => NearPin.CourseBundles },
        [eMENU_MODE.SINGLE_MODE] = new LeagueMenuRoute(),
        [eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT] = new("UI_SINGLE_START_LEVEL", RewardRequests),
        [eMENU_MODE.SINGLE_LEAGUE_TYPE_SELECT] = new("UI_SINGLE_START_GAME"),
        [eMENU_MODE.SINGLE_LEAGUE_REWARD_GEAR_SELECT] = new("UI_SINGLE_START_GEAR"),
        [eMENU_MODE.SINGLE_LEAGUE_MAIN_REGULAR] = new("UI_SINGLE_MAIN_NEW", RewardRequests),
        [eMENU_MODE.SINGLE_LEAGUE_MAIN_POST] = new("UI_SINGLE_MAIN_NEW"),
        [eMENU_MODE.SINGLE_LEAGUE_MAIN_OPEN] = new("UI_SINGLE_OPEN"),
        [eMENU_MODE.SINGLE_LEAGUE_MAIN_CUP] = new("UI_SINGLE_OPEN"),
        [eMENU_MODE.SINGLE_LEAGUE_MAIN_NEARPIN] = new("UI_SINGLE_OPEN"),
        [eMENU_MODE.SINGLE_LEAGUE_MAIN_OPEN_POST] = new("UI_SINGLE_OPEN"),

        // Against others
        [eMENU_MODE.MATCH_MODE] = new MatchMenuRoute { ChecksShortCuts = true, Courses = MatchCourses },
        [eMENU_MODE.MATCH_SWITCH_MODE] = new ChannelMenuRoute(eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE, "UI_GameMode_SWITCHMATCH")
        { GradeLockTexts = ("SWITCHMATCH_OPEN", "SWITCHMATCH_OPEN2"), ChecksShortCuts = true, Courses = AllCourses },
        [eMENU_MODE.FRIENDLYMATCH] = new("UI_GameMode_FRIENDLYMATCH") { Courses = AllCourses },
        [eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM] = new FriendsRoomMenuRoute { Courses = AllCourses },
        [eMENU_MODE.PROGRESS] = new ProgressMenuRoute(),
        [eMENU_MODE.TEAM_MATCH_INGAME] = new("UI_TEAMMATCH_INGAME_New"),
        [eMENU_MODE.TEAMMATCH_MAIN] = new TeamMatchMenuRoute(),
        [eMENU_MODE.TEAMMATCH_INGAME_READY] = new("UI_TEAMMATCH_READY"),
        [eMENU_MODE.TEAMMATCH_FINISH] = new("UI_TEAMMATCH_FINISH"),

        // Friends, clan and campus
        [eMENU_MODE.FRIEND] = new("UI_Friend", RewardAndPackageRequests),
        [eMENU_MODE.CLAN] = new ClanMenuRoute(),
        [eMENU_MODE.CLAN_WAR_ROOM] = new ChannelMenuRoute(eCHANNEL_TYPE.CLUB_MODE, "UI_ClanWarRoom"),
        [eMENU_MODE.CLAN_WAR_READY] = new("UI_ClanWarReady"),
        [eMENU_MODE.TEAM_ACTIVITY_MAIN] = new("UITeamActivityMain_N", [.. RewardAndPackageRequests, GAME_REQ_TRI_MODE_INFO]),
        [eMENU_MODE.WORKSHOP] =
            new CampusMenuRoute(eCAMPUS_PLACE.WORKSHOP, "UI_Workroom",
                [.. RewardAndPackageRequests, GAME_REQ_WORKSHOP_INFO, GAME_REQ_OPEN_MAIL]),
        [eMENU_MODE.LEARNING_MODE_MAIN] = new CampusMenuRoute(eCAMPUS_PLACE.LEARNING, "UI_LearningMain", TeamRequests),
        [eMENU_MODE.TRIMODE_STAGE_MAIN] = new TriModeMenuRoute(),

        // Temporary menus
        [eMENU_MODE.CAT_GRACE_MAIN] = new EventMenuRoute("UI_EVENTMODE_MAIN"),
        [eMENU_MODE.CAT_GRACE_STAGE] = new EventMenuRoute("UI_EVENTMODE_STAGE"),
        [eMENU_MODE.MIDDLE_AGES_MAIN] = new EventMenuRoute("UI_EVENTMODE_01"),
        [eMENU_MODE.MIDDLE_AGES_STAGE] = new EventMenuRoute("UI_EVENTMODE_01"),
        [eMENU_MODE.PICNIC_MAIN] = new EventMenuRoute("UI_EVENTMODE_MAIN"),
        [eMENU_MODE.PICNIC_STAGE] = new EventMenuRoute("UI_EVENTMODE_STAGE"),
        [eMENU_MODE.AFTERLIFE_MAIN] = new EventMenuRoute("UI_EVENTMODE_MAIN"),
        [eMENU_MODE.AFTERLIFE_STAGE] = new EventMenuRoute("UI_EVENTMODE_STAGE"),
        [eMENU_MODE.MISSION] = new MissionMenuRoute(),
        [eMENU_MODE.BIRDIE_PASS] = new PassMenuRoute(),
        [eMENU_MODE.START_QUEST] = new StartQuestMenuRoute(),
        [eMENU_MODE.START_QUEST_2] = new("UI_Bingo", [.. RewardRequests, GAME_REQ_BINGO_MISSION_INFO, GAME_REQ_PERIOD_PACKAGE_INFO,
            GAME_REQ_GRADEUP_PACKAGE_INFO, GAME_REQ_COSTUME_PIECE_INFO]),
        [eMENU_MODE.CONTINUE_LOGIN_EVENT_MAIN] = new("UI_EVENT_Attendance", GAME_REQ_CONTINUE_LOGIN_INFO),

        // Pictures
        [eMENU_MODE.ALBUM] = new("UI_Album"),
        [eMENU_MODE.EMOTICON] = new("UI_Emoticon_System"),
        [eMENU_MODE.CHARACTER_SCREENSHOT] = new("UI_ShareScreenshot"),

        // For testers
        [eMENU_MODE.GACHA_CHEAT] = new("UI_GACHA_CHEAT"),

        // Nothing leads to these, because they have no screens
        [eMENU_MODE.TEAMMATCH_COURSE_SELECT] = new("UI_TEAMMATCH_COURSESELECT"),
        [eMENU_MODE.TEAMMATCH_MEMBER_SET] = new("UI_TEAMMATCH_MEMBERSELECT"),
        [eMENU_MODE.TEAM_ACTIVITY_PLACE] = new("UI_TeamActivity_Place"),
        [eMENU_MODE.CHARACTER_SCREENSHOT_AR] = new("UI_ShareScreenshot_AR"),
    }.ToFrozenDictionary();

    /// <summary>Friends can choose any course.</summary>
    static IEnumerable<string> AllCourses() => AssetBundleManager.Courses;

    static IEnumerable<string> MatchCourses() => Matches.CoursesOfGrade;

    public static MenuRoute Of(eMENU_MODE menu) => All.GetValueOrDefault(menu, NoRoute);

    public static void Enter(MenuChange change)
    {
        if (change.Menu != eMENU_MODE.DEFAULT) Of(change.Menu).Enter(change);
    }
}
