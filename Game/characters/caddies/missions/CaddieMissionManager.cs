namespace Plumefrolic;

/// <summary>
/// On one hole of a match, the caddie may have a wish. The server chooses it and pays more for it; here it is only counted how often the
/// golfer has done it.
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
    /// <param name="hole">From 1.</param>
    /// <param name="count">How often it has been done, in a round that goes on.</param>
    public void SetCaddieMission(int id, int hole, int ruleId, int count = 0)
    {
        m_sCaddieMission = missions.Find(row => row.id == id);
        m_sCaddieMissionRule = rules.Find(row => row.id == ruleId);
        (m_nCaddieMissionRoundingIndex, m_nCaddieMissionCount) = (hole, count);
    }

    public void Forget() => SetCaddieMission(0, 0, 0);

    /// <summary>
    /// Whether the hole in play is the mission's. Nobody is sent to look for a skill where there is none: on short holes, and by chance on
    /// others.
    /// </summary>
    public bool IsCaddieMissionActive() => m_sCaddieMission is { } wanted
        && CEngine.Instance!.m_nRoundingIndex == m_nCaddieMissionRoundingIndex
        && (wanted.mission != eCADDIE_MISSION.SKILL_GET || CTerrain.Instance.GetParNumber() != 3
            && Room.m_tMyPlayer.GetSkillFieldEventHole() > 0);

    public bool IsCaddieMissionClear() => m_sCaddieMission is { } wanted && m_nCaddieMissionCount >= wanted.count;

    /// <summary>How often the server has seen it done.</summary>
    public void SetCaddieMissionCount(int count)
    {
        if (IsCaddieMissionActive()) m_nCaddieMissionCount = count;
    }

    bool Wants(eCADDIE_MISSION type) => !IsCaddieMissionClear() && IsCaddieMissionActive() && m_sCaddieMission!.mission == type;

    /// <summary>Something that a caddie might have wished for was done.</summary>
    /// <param name="value">In seconds, metres or putts; 0 where that doesn't matter.</param>
    public void IncreaseCaddieMissionCount(eCADDIE_MISSION type, int value = 0)
    {
        if (Wants(type) && (value == 0 || value <= m_sCaddieMission!.mission_extra)) m_nCaddieMissionCount++;
    }
}
