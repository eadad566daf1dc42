using System.Globalization;
using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Checks that lessons and guides can be finished: each step leads to an existing one, every path reaches a last step, and the texts,
/// buttons and marks that steps name exist.
/// </summary>
sealed partial class LessonCheck : IPacker
{
    const string MarkTable = "tables/TUTORIAL_MARKER_TABLE.csv", StageTable = "tables/STAGE_TABLE.csv",
        HoleTable = "tables/COURSE_TABLE.csv";

    /// <summary>Special values of NEXT_ID: the last step, and the step in the next row.</summary>
    const string End = "0", NextRow = "1";

    /// <summary>Smaller numbers are quantities, not steps.</summary>
    const int MinStepId = 10000;

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] lessons = [.. sources.Files("tables", "TUTORIAL_*.csv").Where(file => Lesson().IsMatch(file))];
        if (lessons.Length == 0) yield break;
        string[] screens = [.. sources.Files("screens", "*.xml")], episodes = [.. sources.Files("story/episodes", "*.xml")];
        yield return new PackJob("lessons", CompiledCode.Version,
            [.. lessons, MarkTable, StageTable, HoleTable, .. screens, .. episodes, .. TextSource.Files(sources)],
            context =>
        {
            HashSet<string> texts = TextSource.AllKeys(sources);
            HashSet<string> buttons =
                [.. screens.SelectMany(file => ObjectName().Matches(context.ReadText(file))).Select(name => name.Groups[1].Value)];
            var tables = new TableBook(context, [.. lessons, MarkTable, StageTable, HoleTable]);
            foreach (string file in lessons)
            {
                TableSheet steps = tables[Path.GetFileNameWithoutExtension(file)];
                CheckStepLinks(steps);
                foreach (TableLine step in steps.Rows.Where(static step => step["TYPE"] == nameof(eQUEST_TYPE.VIDEO_PLAY)))
                    step.Require(episodes.Contains($"story/episodes/{step["VALUE"].Split(',')[0]}.xml"), "there is no such episode.");
                HashSet<string> marks = GetMarks(tables, steps.Name);
                foreach (TableLine step in steps.Rows) CheckNames(step, texts, buttons, marks);
            }
        });
    }

    /// <summary>The marks on the lesson's hole. TUTORIAL_9001_TABLE uses the hole of stage 9001.</summary>
    static HashSet<string> GetMarks(TableBook tables, string lesson)
    {
        string stage = lesson.Split('_')[1];
        string? hole = tables["STAGE_TABLE"].Rows.FirstOrDefault(row => row["ID"] == stage)?["COURSE_1"];
        string? scene = tables["COURSE_TABLE"].Rows.FirstOrDefault(row => row["ID"] == hole)?["SCENE"];
        return [.. tables["TUTORIAL_MARKER_TABLE"].Rows.Where(row => row["SCENE"] == scene).Select(row => row["NAME"])];
    }

    /// <summary>Checks that all steps named in NEXT_ID or among values exist, and that each step can be reached.</summary>
    static void CheckStepLinks(TableSheet steps)
    {
        Dictionary<string, int> stepIndices = steps.Rows.Select((row, i) => (row, i)).DistinctBy(step => step.row["ID"])
            .ToDictionary(step => step.row["ID"], step => step.i);
        var reachedSteps = new HashSet<int>();
        for (int i = 0; i < steps.Rows.Count; i++)
        {
            TableLine step = steps.Rows[i];
            if (step["TYPE"] == nameof(eQUEST_TYPE.START_TUTORIAL)) reachedSteps.Add(i);
            string next = step["NEXT_ID"];
            bool leadsToNextRow = next == NextRow && i + 1 < steps.Rows.Count
                && steps.Rows[i + 1]["TYPE"] != nameof(eQUEST_TYPE.START_TUTORIAL);
            step.Require(next != NextRow || leadsToNextRow, "NEXT_ID leads to the next row, but this lesson ends here.");
            if (leadsToNextRow) reachedSteps.Add(i + 1);
            IEnumerable<string> mentionedSteps = step["VALUE"].Split(',')
                .Where(value => int.TryParse(value, CultureInfo.InvariantCulture, out int id) && id >= MinStepId);
            foreach (string id in mentionedSteps.Concat(next is End or NextRow ? [] : [next]))
            {
                step.Require(stepIndices.TryGetValue(id, out int index), $"there is no step {id}.");
                reachedSteps.Add(index);
            }
        }
        for (int i = 0; i < steps.Rows.Count; i++) steps.Rows[i].Require(reachedSteps.Contains(i), "no step leads here.");
    }

    static void CheckNames(TableLine step, HashSet<string> texts, HashSet<string> buttons, HashSet<string> marks)
    {
        string[] values = step["VALUE"].Split(',');
        switch (Enum.TryParse(step["TYPE"], out eQUEST_TYPE type) ? type : eQUEST_TYPE.MAX)
        {
            case eQUEST_TYPE.START_TUTORIAL when values is [nameof(eStartTutorialType.LOBBY_SCENE_ENTER), var menu]:
                step.Require(Enum.IsDefined(typeof(eMENU_MODE), menu), $"there is no menu '{menu}'.");
                break;
            case eQUEST_TYPE.TUTORIAL_MESSAGE or eQUEST_TYPE.SET_GAME_TIP_DATA:
                step.Require(texts.Contains(values[^1]), $"there is no text '{values[^1]}'.");
                break;
            case eQUEST_TYPE.BUTTON_ENABLE or eQUEST_TYPE.BUTTON_DISABLE or eQUEST_TYPE.WAIT_BUTTON_TOUCH or eQUEST_TYPE.WAIT_BUTTON_DOWN:
                step.Require(buttons.Contains(values[0]), $"no screen has a button '{values[0]}'.");
                break;
            case eQUEST_TYPE.SHOW_OBJECT or eQUEST_TYPE.HIDE_OBJECT or eQUEST_TYPE.SET_POSITION or eQUEST_TYPE.ATTACH_TARGET_OBJECT
                or eQUEST_TYPE.COLLISION_DETECTION_TARGET_OBJECT or eQUEST_TYPE.COLLISION_BALL_OBJECT or eQUEST_TYPE.COLLISION_BALL_OBJECT2
                or eQUEST_TYPE.SHOW_OBJECT_GUIDE_OF_TARGET:
                step.Require(marks.Contains(values[0]), $"there is no '{values[0]}' on the lesson's hole.");
                break;
        }
    }

    [GeneratedRegex(@"TUTORIAL_(\d+_TABLE|INGAME_TABLE_MENU|INFORMATION_TABLE)\.csv$")]
    private static partial Regex Lesson();

    [GeneratedRegex("name=\"(\\w+)\"")]
    private static partial Regex ObjectName();
}
