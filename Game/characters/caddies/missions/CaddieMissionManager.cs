namespace Plumefrolic;

/// <summary>
/// The caddie's wish on one hole of a match. The server chooses it and pays the bonus; this class only counts how often the golfer has
/// fulfilled it.
/// </summary>
public sealed partial class CaddieMissionManager : Singleton<CaddieMissionManager>
{
    List<CaddieMission> missions = [];
    List<CaddieMissionRule> rules = [];
    int m_nCaddieMissionRoundingIndex;

    public CaddieMission? m_sCaddieMission { get; private set; }
    public CaddieMissionRule? m_sCaddieMissionRule { get; private set; }
    public int m_nCaddieMissionCount { get; private set; }

    public void Parse()
    {
        missions = BinaryParser.StartLoadData<CaddieMission>("CADDIE_MISSION_LIST_TABLE_data").FindAll(static row => row.use);
        rules = BinaryParser.StartLoadData<CaddieMissionRule>("CADDIE_MISSION_RULE_TABLE_data");
    }

    /// <param name="id">0 for none.</param>
    /// <param name="hole">The number of the hole, from 1.</param>
    /// <param name="count">How often it was already fulfilled, in a continued round.</param>
    public void SetCaddieMission(int id, int hole, int ruleId, int count = 0)
    {
        m_sCaddieMission = missions.Find(row => row.id == id);
        m_sCaddieMissionRule = rules.Find(row => row.id == ruleId);
        (m_nCaddieMissionRoundingIndex, m_nCaddieMissionCount) = (hole, count);
    }

    public void ClearMission() => SetCaddieMission(0, 0, 0);

    /// <summary>
    /// Whether the wish belongs to the current hole. A wish for a skill box isn't active on holes without one: par 3s, and others by
    /// chance.
    /// </summary>
    public bool IsCaddieMissionActive() => m_sCaddieMission is { } currentMission
        && GameEngine.m_nRoundingIndex == m_nCaddieMissionRoundingIndex
        && (currentMission.mission != eCADDIE_MISSION.SKILL_GET || Terrain.GetParNumber() != 3
            && Room.m_tMyPlayer.GetSkillFieldEventHole() > 0);

    public bool IsCaddieMissionClear() => m_sCaddieMission is { } currentMission && m_nCaddieMissionCount >= currentMission.count;

    /// <summary>Sets the count that the server reports.</summary>
    public void SetCaddieMissionCount(int count)
    {
        if (IsCaddieMissionActive()) m_nCaddieMissionCount = count;
    }

    bool IsMissionPending(eCADDIE_MISSION type) => !IsCaddieMissionClear() && IsCaddieMissionActive() && m_sCaddieMission!.mission == type;

    /// <summary>Called for everything that could fulfil a wish.</summary>
    /// <param name="value">In seconds, metres or putts; 0 where that doesn't matter.</param>
    public void IncreaseCaddieMissionCount(eCADDIE_MISSION type, int value = 0)
    {
        if (IsMissionPending(type) && (value == 0 || value <= m_sCaddieMission!.mission_extra)) m_nCaddieMissionCount++;
    }
}
