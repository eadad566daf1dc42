namespace Plumefrolic;

/// <summary>Something for a caddie and its golfer to do together, and the way there.</summary>
public sealed class UICaddieMissionSlot : Component
{
    public SceneObject m_Done;
    public Image CaddieModeImage;
    public Q4Text CaddieMissionText;
    public Slider MissionGauge;
    public Q4Text MissionInfoText;
    public SceneObject m_Navigation;

    eMENU_MODE destination;

    /// <returns>Whether it is done.</returns>
    public bool SetData(CCaddieEvolutionMission? mission, int progress)
    {
        Object.Active = mission is not null;
        if (mission is null) return true;
        destination = mission.missionNavigationGamMode;
        bool isDone = mission.CheckMissionComplete(progress);
        bool isMatch = mission.missionConditionGameMode is eTOTAL_GAME_MODE.AL_MATCH or eTOTAL_GAME_MODE.MATCH
            or eTOTAL_GAME_MODE.SWITCH_MATCH;
        UIUtil.ChangeSprite("Icons/", isDone ? "check" : isMatch ? "versus" : "trophy", CaddieModeImage);
        CaddieMissionText.text = CTextData.GetTextFormat(mission.missionConditionText, mission.missionConditionCount);
        MissionGauge.SetQuietly(Math.Min((float)progress / mission.missionConditionCount, 1f));
        MissionInfoText.text = $"{Math.Min(progress, mission.missionConditionCount)} / {mission.missionConditionCount}";
        m_Done.Active = isDone;
        m_Navigation.Active = !isDone;
        return isDone;
    }

    public void OnNavigation() => UIWindowManager.Instance?.EnterMenu(destination);
}
