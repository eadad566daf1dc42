/*
 * Merges the tree, nature and default skill tables into one dictionary by skill group. Each reader
 * takes golfer and group from its own table, and CreateSkill adds ability, price and levels from
 * the group's first-level row. Tree and default skills then get their prerequisites, also as skill
 * groups.
 */
namespace Plumefrolic.Server;

/// <summary>The skills that golfers can learn, from the tables that the game and the server share.</summary>
static class Training
{
    /// <summary>
    /// Must stay above Skills: static fields are initialized in textual order, and CreateSkill
    /// reads this one while Skills is built.
    /// </summary>
    static readonly Dictionary<int, TableRow> FirstLevels = TableRow.Read("CHARACTER_SKILL_TABLE").Where(row => row.Int("LV") == 1)
        .ToDictionary(row => row.Int("SKILL_GROUP"));

    /// <summary>By skill group. No two golfers share one.</summary>
    public static readonly Dictionary<int, TrainingSkill> Skills = ReadTree().Concat(ReadNature()).Concat(ReadDefaultSkills())
        .ToDictionary(skill => skill.Group);

    static IEnumerable<TrainingSkill> ReadTree()
    {
        IReadOnlyList<TableRow> nodes = TableRow.Read("CHARACTER_SKILL_TREE_TABLE");
        foreach (TableRow node in nodes)
        {
            int golfer = node.Int("SKILL_TREE_INDEX");
            // The cell holds INDEX values separated by spaces, looked up only among the same
            // golfer's nodes. "1 3" gives the groups of that golfer's nodes 1 and 3; an empty cell
            // gives none.
            string[] prerequisites = node.Text("SKILL_TREE").Split(' ', StringSplitOptions.RemoveEmptyEntries);
            yield return CreateSkill(golfer, node.Int("SKILL_GROUP"), eCHAR_POINT.SKILL, "SP_IN_VALUE") with
            {
                Prerequisites = [.. nodes.Where(other => other.Int("SKILL_TREE_INDEX") == golfer
                    && prerequisites.Contains(other.Text("INDEX")))
                    .Select(other => other.Int("SKILL_GROUP"))],
            };
        }
    }

    static IEnumerable<TrainingSkill> ReadNature() => TableRow.Read("CHARACTER_SKILL_NATURE_TABLE")
        .Select(row => CreateSkill(row.Int("NATURE_INDEX"), row.Int("SKILL_GROUP"), eCHAR_POINT.NATURE, "NP_IN_VALUE"));

    /// <summary>A golfer's own skills, which open one after the other.</summary>
    static IEnumerable<TrainingSkill> ReadDefaultSkills() =>
        TableRow.Read("CHARACTER_SKILL_DEFAULT_TABLE").GroupBy(row => row.Int("SKILL_DEFAULT_INDEX"))
        .SelectMany(golfer => golfer.Select((row, index) =>
            CreateSkill(golfer.Key, row.Int("SKILL_GROUP1"), eCHAR_POINT.PASSIVE_SKILL, "SP_IN_VALUE") with
            {
                OpenLevel = row.Int("UNLOCK_LV"),
                Prerequisites = [.. golfer.Take(index).TakeLast(1).Select(previous => previous.Int("SKILL_GROUP1"))],
            }));

    /// <summary>
    /// Nature skills keep the OPEN_LV and the empty prerequisites set here; the other readers
    /// replace one or both.
    /// </summary>
    static TrainingSkill CreateSkill(int golfer, int group, eCHAR_POINT points, string price)
    {
        // Throws for a group without a row of level 1, and then Skills can't be built.
        TableRow row = FirstLevels[group];
        return new TrainingSkill(golfer, group, row.Int("ABILITY_ID"), points, row.Int(price), row.Int("MAX_UPGRADE"),
            row.Int("OPEN_LV"), []);
    }
}
