namespace Plumefrolic.Content;

/// <summary>Checks that the tasks of story acts can be fulfilled.</summary>
static class ActTaskRules
{
    /// <summary>The number of putts in each hole's par.</summary>
    const int Putts = 2;

    public static void CheckKinds(TableBook tables)
    {
        HashSet<string> shotShapes =
            [.. tables["SKILL_TABLE"].Rows.Where(static skill => skill["TYPE"] == "NORMAL").Select(static skill => skill["IDX"])];
        HashSet<string> learnedSkills = [.. tables["CHARACTER_SKILL_TABLE"].Rows.Select(static ability => ability["EFF_CATEGORY"])];
        ILookup<string, double> fullShots = CountFullShots(tables);
        foreach (TableLine task in tables["QUEST_ACT_TABLE"].Rows)
        {
            bool isKind = Enum.TryParse(task["TYPE"], out eQUEST_TYPE type);
            task.Require(isKind && (type is eQUEST_TYPE.DRAMA_STORY or eQUEST_TYPE.PUTT_FAIL || ActTasks.CanCheck(type)),
                $"Rounds never report {task["TYPE"]}, so the task can't be done.");
            Type? valueType = type switch
            {
                eQUEST_TYPE.RESULT_SHOT => typeof(eSHOT_COMPENSATION),
                eQUEST_TYPE.START_SHOT => typeof(GPSHOTSTARTTYPE),
                eQUEST_TYPE.SKILL_USE => typeof(SKILL),
                _ => null,
            };
            string shotShape = type is eQUEST_TYPE.POWER_SHOT_USE or eQUEST_TYPE.POWER_SHOT_FAIL ? nameof(SKILL.OVERSWINGSHOT)
                : task["VALUE"];
            task.Require(!shotShapes.Contains(shotShape) || learnedSkills.Contains($"GET{shotShape}"),
                $"No golfer ever learns {shotShape}.");
            task.Require(type != eQUEST_TYPE.IMPACT_SHOT || task.Number("COUNT") <= fullShots[task["ACT"]].Sum(),
                "A player who hits every green doesn't need that many full shots.");
            task.Require(valueType is null || Enum.TryParse(valueType, task["VALUE"], out _),
                $"{task["VALUE"]} isn't a valid {valueType?.Name}.");
        }
    }

    /// <summary>For each act, the shots before the green that each hole's par includes.</summary>
    static ILookup<string, double> CountFullShots(TableBook tables)
    {
        ILookup<string, double> pars = tables["COURSE_TABLE"].Rows.ToLookup(static hole => hole["ID"], static hole => hole.Number("PAR"));
        ILookup<string, TableLine> stages = tables["STAGE_TABLE"].Rows.ToLookup(static stage => stage["ID"]);
        return tables["ACT_TABLE"].Rows.SelectMany(act => stages[act["STAGE_LINK"]], static (act, stage) => (Act: act["ID"], Stage: stage))
            .SelectMany(entry => entry.Stage.Sheet.FindColumns("COURSE_*").SelectMany(hole => pars[entry.Stage[hole]]),
                static (entry, par) => (entry.Act, Shots: par - Putts))
            .ToLookup(static entry => entry.Act, static entry => entry.Shots);
    }
}
