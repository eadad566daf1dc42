namespace Plumefrolic;

/// <summary>A mission for a caddie's next evolution step, and the menu where it is played.</summary>
public sealed record CCaddieEvolutionMission(eTOTAL_GAME_MODE missionConditionGameMode,
    CADDIE_EVOLUTION_MISSION_CONDITION_TYPE missionConditionCompliteType, int missionConditionCount, string missionConditionText,
    eMENU_MODE missionNavigationGamMode)
{
    public bool CheckMissionComplete(int progress) => progress >= missionConditionCount;
}
