namespace Plumefrolic.Content;

/// <summary>What an act asks for can be done.</summary>
static class ActTaskRules
{
    public static void CheckKinds(TableBook tables)
    {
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
            task.Need(words is null || Enum.TryParse(words, task["VALUE"], out _), $"{task["VALUE"]} is no {words?.Name}.");
        }
    }
}
