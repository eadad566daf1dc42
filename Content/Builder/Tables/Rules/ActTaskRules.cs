namespace Plumefrolic.Content;

/// <summary>What an act asks for can be done.</summary>
static class ActTaskRules
{
    public static void CheckKinds(TableBook tables)
    {
        foreach (TableLine task in tables["QUEST_ACT_TABLE"].Rows)
            task.Need(Enum.TryParse(task["TYPE"], out eQUEST_TYPE type) && (type == eQUEST_TYPE.DRAMA_STORY || ActTasks.IsKnown(type)),
                $"No score sheet shows {task["TYPE"]}, so nobody can ever do it.");
    }
}
