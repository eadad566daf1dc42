namespace Plumefrolic;

/// <summary>The numbers that tune the whole game.</summary>
public sealed class CGlobalDataValue
{
    [ExcelKey("TOUR_RANKING_OPEN")] public uint TOUR_RANKING_OPEN;
    [ExcelKey("TOUR_WARNING_REMAIN_TIME")] public int TOUR_WARNING_REMAIN_TIME;
    [ExcelKey("TOUR_UPPER_INDEX_COUNT")] public int TOUR_UPPER_INDEX_COUNT;
    [ExcelKey("TOUR_LOWER_INDEX_COUNT")] public int TOUR_LOWER_INDEX_COUNT;
    [ExcelKey("SKILLREGEN")] public int SkillRegen;
    [ExcelKey("AI_WAITINGTIME_MIN")] public int aiPlayerWaitingTimeMin;
    [ExcelKey("AI_WAITINGTIME_MAX")] public int aiPlayerWaitingTimeMax;
    [ExcelKey("ANIMATION_TIME_LEVEL_UP_EXP_GAUGE")] public float animationTimeLevelUpExpGauge;
    [ExcelKey("ANIMATION_TIME_LEVEL_UP_PLAYER_GAUGE")] public float animationTimeLevelUpPlayerGauge;
    [ExcelKey("INSTANCE_CLOSETIME")] public float instanceMessageCloseTime;
    [ExcelKey("PINCHTOZOOM_DEPTH")] public float maxPinchToZoomDepth;
    [ExcelKey("ANIMATION_TIME_COMPETITION_RANK_MOVE")] public float animationTimeCompetitionRankMove;
    [ExcelKey("SINGLE_RANKING_RENEWAL_MINUTES")] public int singleRankingRenewalMinutes;
    [ExcelKey("REVIEW_POPUP_GRADE_CONDITION")] public eMATCH_GRADE reviewPopupGradeCondition;
    [ExcelKey("INVITATION_WAIT_TIME")] public int invitationWaitTime;
    [ExcelKey("SERVER_KEY")] public string pinningKey = "";
    [ExcelKey("CHANGE_SERVER_DELAY")] public float change_server_delay;
    [ExcelKey("MATCH_SERVER_DELAY")] public float match_server_delay;
    [ExcelKey("DATAPATCH_CHECK")] public bool DataPatch_Check;
    [ExcelKey("GAGE_NEW_GAP_TIME")] public float gage_new_gap_time;
    [ExcelKey("GAGE_START_MAX_FACTOR")] public float gage_start_max_factor;
    [ExcelKey("LOBBY_PACKET_SEQUANCE")] public bool loginPacketSequance;
}
