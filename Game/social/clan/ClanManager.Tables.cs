/*
 * Loads the clans' marks and rules from the game's tables with Parse, and answers lookups from
 * what was loaded last.
 */
namespace Q4;

/// <content>The tables for clans.</content>
public sealed partial class ClanManager
{
    readonly Dictionary<int, ClanMark> marks = [];

    /// <summary>
    /// These values apply until Parse finds a row to replace them.
    /// </summary>
    ClanDefine clanRules = new()
    {
        createNeedValue = 1000, maxClanMember = 50, missionGroup = 1, missionStartTime = 3000,
        missionEndTime = 3000, missionCalculationTime = 600
    };

    /// <summary>The price for founding a clan.</summary>
    public Price CreatePrice => new(clanRules.createNeedType, 0, clanRules.createNeedValue);

    public int MaxMemberCount => clanRules.maxClanMember;

    public void Parse()
    {
        // Otherwise marks that are no longer in the table would survive another call.
        marks.Clear();
        foreach (ClanMark mark in BinaryParser.StartLoadData<ClanMark>("CLUB_MARK_TABLE_data")) marks[mark.id] = mark;
        // Only the first row counts; an empty table keeps the previous rules.
        if (BinaryParser.StartLoadData<ClanDefine>("CLUB_INFO_TABLE_data") is [var first, ..]) clanRules = first;
        ParseMissions();
    }

    public ClanMark? GetMark(int id) => marks.GetValueOrDefault(id);

    public List<ClanMark> GetMarkList(MARK_TYPE type) => [.. marks.Values.Where(mark => mark.type == type).OrderBy(static mark => mark.id)];
}
