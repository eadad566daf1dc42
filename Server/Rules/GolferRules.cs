/*
 * Applies rule rows, in order, to a copy of a golfer's deck; ForTask finds the rows through the
 * quest's group and passes them to Apply, which also accepts rows directly.
 */
using static NetMessage.eSPECIAL_RULE_CATEGORY;

namespace Plumefrolic.Server;

/// <summary>Applies the special rules of a round to a golfer. They can provide gear, or disable gear sets and skills.</summary>
static class GolferRules
{
    static readonly ILookup<int, TableRow> Groups = TableRow.Read("PLAY_QUEST_SPECIAL_RULE_TABLE")
        .ToLookup(static row => row.Int("groupID"));

    /// <summary>
    /// The lookup gives an empty sequence for a group without rows, so the result is then a plain
    /// copy.
    /// </summary>
    public static PLAY_DECK_INFO ForTask(int quest, PLAY_DECK_INFO original) =>
        Apply(Groups[Tasks.Find(quest).Int("SPECIAL_RULE_GROUP_ID")], original);

    public static PLAY_DECK_INFO Apply(IEnumerable<TableRow> rules, PLAY_DECK_INFO original)
    {
        var golfer = new PLAY_DECK_INFO();
        PacketSerializer.Copy(original, golfer); // the others still see the golfer's own gear
        foreach (TableRow rule in rules)
            switch (Enum.Parse<eSPECIAL_RULE_CATEGORY>(rule.Text("ruleType")))
            {
                case GEAR_EQUIP:
                    // A piece's kind is its index in eqGearsInfo: a PUTTER has kind 3, so only the
                    // itemId at index 3 changes.
                    foreach (int piece in rule.Text("ruleInfoIndexString").Split(' ').Select(int.Parse))
                        golfer.eqGearsInfo[(int)Goods.GetKind(piece)].itemId = piece;
                    break;
                // This leaves Abilities.OfSets no pieces to count, and a later GEAR_EQUIP no place
                // to write to.
                case BAN_GEAR_SET: golfer.eqGearsInfo = []; break;
                case BAN_CHARACTER_SKILL_TREE: RemoveSkills(golfer, eCHAR_POINT.SKILL); break;
                case BAN_CHARACTER_SKILL_NATURE: RemoveSkills(golfer, eCHAR_POINT.NATURE); break;
                case BAN_CHARACTER_SKILL_DEFAULT: RemoveSkills(golfer, eCHAR_POINT.PASSIVE_SKILL); break;
            }
        return golfer;
    }

    /// <summary>
    /// A talent whose group is missing from Training.Skills yields null, which differs from every
    /// kind, so it stays.
    /// </summary>
    static void RemoveSkills(PLAY_DECK_INFO golfer, eCHAR_POINT kind) =>
        golfer.charSkill = [.. golfer.charSkill.Where(talent => Training.Skills.GetValueOrDefault(talent.groupId)?.Points != kind)];
}
