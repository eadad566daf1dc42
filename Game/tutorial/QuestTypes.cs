using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <summary>The implementation of each kind of step. A new kind only needs another line here.</summary>
static class QuestTypes
{
    static readonly Dictionary<eQUEST_TYPE, Action<TutorialStep>> StepFunctions = new()
    {
        // Talk and time
        [START_TUTORIAL] = static _ => { }, // started by an event
        [RESET_START_TUTORIAL] = FlowSteps.AllowRestart,
        [TUTORIAL_MESSAGE] = FlowSteps.ShowText,
        [TUTORIAL_DRAMA] = FlowSteps.PlayScene,
        [VIDEO_PLAY] = FlowSteps.PlayEpisode,
        [WAIT_TIME] = FlowSteps.WaitTime,
        [FADE_IN_OUT] = FlowSteps.Fade,
        [PLAY_BGM_BY_SOUND_TABLE] = FlowSteps.PlayMusic,

        // The screen
        [BUTTON_ALL_ENABLE] = ScreenSteps.EnableAllButtons,
        [BUTTON_ENABLE] = ScreenSteps.EnableButton,
        [BUTTON_ENABLE_CHARACTER] = ScreenSteps.EnableLeadersButton,
        [BUTTON_DISABLE] = ScreenSteps.DisableButton,
        [SCROLL_RECT_ENABLE] = ScreenSteps.EnableScrolling,
        [SHOW_UI] = ScreenSteps.Show,
        [SHOW_UI_AUTO_SIZE] = ScreenSteps.ShowInSize,
        [SHOW_HIGHLIGHT_UI] = ScreenSteps.Highlight,
        [SHOW_HIGHLIGHT_UI_TARGET_SHAPE] = ScreenSteps.HighlightShape,
        [SHOW_UI_CHARACTER] = ScreenSteps.ShowAtLeader,
        [HIDE_UI] = ScreenSteps.Hide,
        [SHOW_INGAME_UI_FOR_TUTORIAL] = ScreenSteps.ShowLessonScreen,

        // What the player does
        [WAIT_BUTTON_TOUCH] = WaitingSteps.WaitForClick,
        [WAIT_BUTTON_DOWN] = WaitingSteps.WaitForButtonDown,
        [WAIT_BUTTON_TOUCH_SET_FLAG] = WaitingSteps.WaitForClickAndSave,
        [WAIT_CHANGE_CAMERA] = WaitingSteps.WaitForCameraState,
        [WAIT_OPEN_POPUP] = WaitingSteps.WaitForPopup,
        [WAIT_CLOSE_POPUP] = WaitingSteps.WaitForPopupClose,
        [WAIT_TOUR_MAIN] = WaitingSteps.WaitForTourMenu,
        [WAIT_GACHA_RESULT_CONFIRM_BUTTON] = WaitingSteps.WaitForPrizes,
        [WAIT_CLOSE_NEWSFEED] = WaitingSteps.WaitForNewspaperClose,
        [WAIT_START_SWING] = WaitingSteps.WaitForReport,
        [WAIT_PERFECT_ZONE_STOP] = WaitingSteps.WaitForReport,

        // Marks on the course
        [SHOW_OBJECT] = CourseSteps.Show,
        [SHOW_OBJECT_TARGET] = CourseSteps.ShowAt,
        [SHOW_OBJECT_GUIDE_OF_TARGET] = CourseSteps.ShowArrow,
        [HIDE_OBJECT] = CourseSteps.Hide,
        [ATTACH_TARGET_OBJECT] = CourseSteps.AttachToAim,
        [DETACH_TARGET_OBJECT] = CourseSteps.DetachFromAim,
        [CHECK_FIELD_TYPE] = CourseSteps.CheckLie,
        [COLLISION_BALL_OBJECT] = CourseSteps.CheckBallNearMark,
        [COLLISION_BALL_OBJECT2] = CourseSteps.CheckBallInMark,
        [COLLISION_DETECTION_TARGET_OBJECT] = CourseSteps.WaitForAim,
        [COLLISION_DETECTION_PUTTING_GUIDE] = CourseSteps.WaitForPuttingLine,
        [SET_POSITION] = CourseSteps.PlaceBall,

        // The last shot, and the end of a lesson
        [SAVE_SHOT_TRAIL] = TrailSteps.Save,
        [SHOW_SHOT_TRAIL] = TrailSteps.Show,
        [HIDE_SHOT_TRAIL] = TrailSteps.Hide,
        [SHOW_HOLE_LOOK_AT_GUIDE] = TrailSteps.ShowHoleArrow,
        [HIDE_HOLE_LOOK_AT_GUIDE] = TrailSteps.HideHoleArrow,
        [SHOW_GAME_TIP_POPUP] = TrailSteps.ShowLessonPages,
        [SET_GAME_TIP_DATA] = TrailSteps.SetTask,
        [SHOW_MISSION_RESULT] = TrailSteps.ShowMissionResult,
        [CLEAR_GAME_TIP] = TrailSteps.ClearLesson,
        [SHOW_GAME_TIP_RESULT] = TrailSteps.ShowResult,

        // What is remembered
        [SET_FLAG] = MemorySteps.SetFlag,
        [GET_FLAG] = MemorySteps.GetFlag,
        [TEMP_SAVE_DATA] = MemorySteps.SaveForRun,
        [TEMP_CHECK_DATA] = MemorySteps.CheckForRun,
        [LOCAL_SAVE_DATA] = MemorySteps.SaveForAccount,
        [LOCAL_CHECK_DATA] = MemorySteps.CheckForAccount,
        [LOCAL_DELETE_DATA] = MemorySteps.DeleteForAccount,
        [CHECK_ONCE_LESSON_NOTIFICATION] = MemorySteps.RemindOnce,

        // The player's progress
        [CHECK_MATCH_GRADE] = MenuSteps.CheckMatchGrade,
        [CHECK_MATCH_GRADE_LEVEL] = MenuSteps.CheckMatchGradeLevel,
        [SHOW_MATCH_GRADE_INFO] = MenuSteps.ShowMatchGrades,
        [CHECK_TOUR_DECK] = MenuSteps.CheckTourTeam,
        [CHECK_EXIST_CADDIE] = MenuSteps.CheckCaddie,
        [CHECK_LEADER_CHARACTER] = MenuSteps.CheckLeader,

        // Other screens
        [SET_TUTORIAL_SKILL_BOX] = MenuSteps.ShowSkills,
        [SET_TUTORIAL_BOX] = MenuSteps.ShowBoxes,
        [SHOW_ATTENDANCE_POPUP] = MenuSteps.ShowEventsBoard,
        [SHOW_QUILLON] = MenuSteps.ShowPromotion,
        [CAMPUS_OBJECT_ENABLE] = CampusSteps.EnablePlace,
        [CAMPUS_CAMERA_MOVE] = CampusSteps.MoveCamera,
        [CAMPUS_CAMERA_DRAG] = CampusSteps.DragCamera,

        // The round
        [PERFECT_ZONE_STOP_ENABLE] = RoundSteps.SetAutomaticGaugeStop,
        [SET_ITEM] = RoundSteps.GiveItem,
        [GIVE_UP_GAME] = RoundSteps.GiveUp,
        [USE_MULIGUN] = RoundSteps.TakeBackStroke,
        [NOTICE_NEXT_PLAYER] = RoundSteps.StartNextTurn,
        [NOTICE_HOLE_RESULT] = RoundSteps.EndHole,
        [CHECK_SKILL] = RoundSteps.CheckSkill,
        [CHECK_SKILL_USED_CURRENT_SHOT] = RoundSteps.CheckSkillUsed,
        [CHECK_ITEM_USED_CURRENT_SHOT] = RoundSteps.CheckItemUsed,
        [PLAYER_STAT_OVERWRITE] = RoundSteps.SetStats,
        [GIVE_SKILL] = RoundSteps.GiveSkill,
        [REMOVE_SKILL] = RoundSteps.RemoveSkills,
        [SET_WIND] = RoundSteps.SetWind,
        [ENABLE_PET_ADVICE] = RoundSteps.SetCaddiesAdvice,
    };

    public static QuestTypeBase CreateHandler(eQUEST_TYPE type) =>
        type < START_TUTORIAL ? new QuestTypeBase() : new TutorialStep(StepFunctions.GetValueOrDefault(type, FlowSteps.Skip));
}
