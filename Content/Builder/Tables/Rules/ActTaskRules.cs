namespace Plumefrolic.Content;

/// <summary>What an act asks for can be done.</summary>
static class ActTaskRules
{
    public static void CheckKinds(TableBook tables)
    {
        HashSet<string> shapes = [.. tables["SKILL_TABLE"].Rows.Where(static skill => skill["TYPE"] == "NORMAL").Select(static skill => skill["IDX"])];
        HashSet<string> learned = [.. tables["CHARACTER_SKILL_TABLE"].Rows.Select(static ability => ability["EFF_CATEGORY"])];
        foreach (TableLine task in tables["QUEST_ACT_TABLE"].Rows)
        {
            bool isKind = Enum.TryParse(task["TYPE"], out eQUEST_TYPE type);
            task.Need(isKind && (type is eQUEST_TYPE.DRAMA_STORY or eQUEST_TYPE.PUTT_FAIL || ActTasks.IsKnown(type)),
                $"Nothing in a round tells of {task["TYPE"]}, so nobody can ever do it.");
            Type? words = type switch
            {
                eQUEST_TYPE.RESULT_SHOT => typeof(eSHOT_COMPENSATION),
                eQUEST_TYPE.START_SHOT => typeof(GPSHOTSTARTTYPE),
                eQUEST_TYPE.SKILL_USE => typeof(SKILL),
                _ => null,
            };
            string shape = type is eQUEST_TYPE.POWER_SHOT_USE or eQUEST_TYPE.POWER_SHOT_FAIL ? nameof(SKILL.OVERSWINGSHOT) : task["VALUE"];
            task.Need(!shapes.Contains(shape) || learned.Contains($"GET{shape}"), $"No golfer ever learns {shape}.");
            task.Need(words is null || Enum.TryParse(words, task["VALUE"], out _), $"{task["VALUE"]} is no {words?.Name}.");
        }
    }
}
