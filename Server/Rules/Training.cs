namespace Plumefrolic.Server;

/// <summary>The skills that golfers can learn, from the tables that the game and the server share.</summary>
static class Training
{
    static readonly Dictionary<int, TableRow> FirstLevels = TableRow.Read("CHARACTER_SKILL_TABLE").Where(row => row.Int("LV") == 1)
        .ToDictionary(row => row.Int("SKILL_GROUP"));

    /// <summary>By skill group. No two golfers share one.</summary>
    public static readonly Dictionary<int, TrainingSkill> Skills = Tree().Concat(Nature()).Concat(Own()).ToDictionary(skill => skill.Group);

    static IEnumerable<TrainingSkill> Tree()
    {
        IReadOnlyList<TableRow> places = TableRow.Read("CHARACTER_SKILL_TREE_TABLE");
        foreach (TableRow place in places)
        {
            int golfer = place.Int("SKILL_TREE_INDEX");
            string[] priors = place.Text("SKILL_TREE").Split(' ', StringSplitOptions.RemoveEmptyEntries);
            yield return Make(golfer, place.Int("SKILL_GROUP"), eCHAR_POINT.SKILL, "SP_IN_VALUE") with
            {
                Priors = [.. places.Where(prior => prior.Int("SKILL_TREE_INDEX") == golfer && priors.Contains(prior.Text("INDEX")))
                    .Select(prior => prior.Int("SKILL_GROUP"))],
            };
        }
    }

    static IEnumerable<TrainingSkill> Nature() => TableRow.Read("CHARACTER_SKILL_NATURE_TABLE")
        .Select(side => Make(side.Int("NATURE_INDEX"), side.Int("SKILL_GROUP"), eCHAR_POINT.NATURE, "NP_IN_VALUE"));

    /// <summary>A golfer's own skills, which open one after the other.</summary>
    static IEnumerable<TrainingSkill> Own() => TableRow.Read("CHARACTER_SKILL_DEFAULT_TABLE").GroupBy(own => own.Int("SKILL_DEFAULT_INDEX"))
        .SelectMany(golfer => golfer.Select((own, place) =>
            Make(golfer.Key, own.Int("SKILL_GROUP1"), eCHAR_POINT.PASSIVE_SKILL, "SP_IN_VALUE") with
            {
                OpenLevel = own.Int("UNLOCK_LV"),
                Priors = [.. golfer.Take(place).TakeLast(1).Select(before => before.Int("SKILL_GROUP1"))],
            }));

    static TrainingSkill Make(int golfer, int group, eCHAR_POINT points, string price)
    {
        TableRow row = FirstLevels[group];
        return new TrainingSkill(golfer, group, row.Int("ABILITY_ID"), points, row.Int(price), row.Int("MAX_UPGRADE"),
            row.Int("OPEN_LV"), []);
    }
}
