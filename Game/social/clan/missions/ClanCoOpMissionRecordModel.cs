namespace Plumefrolic;

/// <summary>What a member has contributed to the clan's missions.</summary>
/// <param name="RecordDic">The scores by the number of the mission line.</param>
public sealed record ClanCoOpMissionRecordModel(ClanMemberModel ClanMember, IReadOnlyDictionary<int, int> RecordDic)
{
    public int TotalScore { get; } = RecordDic.Values.Sum();

    public int GetScore(int groupSub) => RecordDic.GetValueOrDefault(groupSub);
}
