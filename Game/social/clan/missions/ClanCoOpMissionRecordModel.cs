namespace Plumefrolic;

/// <summary>What a member has done for the clan.</summary>
/// <param name="RecordDic">The scores by line.</param>
public sealed record ClanCoOpMissionRecordModel(ClanMemberModel ClanMember, IReadOnlyDictionary<int, int> RecordDic)
{
    public int TotalScore { get; } = RecordDic.Values.Sum();

    public int GetScore(int groupSub) => RecordDic.GetValueOrDefault(groupSub);
}
