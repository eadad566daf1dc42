using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>Follows a scene in order: whoever acts must be on stage, and everything that is named must exist.</summary>
/// <param name="spokenLines">The lines of all scenes before this one.</param>
sealed partial class SceneCheck(PackContext context, string file, StoryNames names, HashSet<string> spokenLines)
{
    readonly Dictionary<char, string> actorsOnStage = [];

    public void Check()
    {
        string[] lines = context.ReadText(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Trim();
            if (line is "" or ['#', ..]) continue;
            try
            {
                if (FindFault(StoryStep.Parse(line)) is { } fault) context.Error(file, i + 1, fault);
            }
            catch (FormatException exception)
            {
                context.Error(file, i + 1, exception.Message + ".");
            }
        }
    }

    string? FindFault(StoryStep step)
    {
        (string who, string what) = (step.Character, step.Argument);
        if (who != "")
        {
            if (!PlacePattern().IsMatch(who)) return $"'{who}' isn't a place: write it like D01_L or P06_R.";
            if (step.Action == StoryAction.Enter) actorsOnStage[who[^1]] = who;
            else if (actorsOnStage.GetValueOrDefault(who[^1]) != who) return $"{who} isn't on stage.";
            if (step.Action == StoryAction.Leave) actorsOnStage.Remove(who[^1]);
        }
        return step.Action switch
        {
            StoryAction.Say when !names.Texts.ContainsKey(what) => $"there is no text '{what}'.",
            StoryAction.Say when names.Texts[what].Length > StoryNames.MaxLineLength =>
                $"'{what}' is longer than {StoryNames.MaxLineLength} letters.",
            StoryAction.Say when !spokenLines.Add(what) => $"'{what}' is said twice.",
            StoryAction.Enter or StoryAction.Face when !names.HasFace(who[..3], what) => $"{who[..3]} has no face '{what}'.",
            StoryAction.Move when !names.HasMovement(who, what) => $"{who[..3]} has no movement '{what}'.",
            StoryAction.Bg when !names.HasPicture(what) => $"there is no picture of '{what}'.",
            StoryAction.Music when !names.HasSong(what) => $"there is no music for '{what}'.",
            StoryAction.Send when !DramaCommands.Has(what.Split(' ')[0]) => $"there is no scene command '{what.Split(' ')[0]}'.",
            StoryAction.Send when what.Split(' ') is ["BgBlur", var picture] && !names.HasPicture(picture) =>
                $"there is no picture of '{picture}'.",
            StoryAction.Send when what.Split(' ') is ["<Cartoon>", var cartoon, ..] && !names.HasCartoon(cartoon)
                && !int.TryParse(cartoon, out _) => // a panel of the stage
                $"there is no cartoon '{cartoon}'.",
            StoryAction.Send when what.Split(' ') is ["<MovieFilePlay>", var film, ..] && !names.HasFilm(film) =>
                $"there is no film '{film}'.",
            StoryAction.Send when what.Split(' ') is ["<Tip>" or "<InstanceMsg>" or "<StageName>" or "<StageBg>" or "<Narration>",
                .., var text] && !names.Texts.ContainsKey(text) => $"there is no text '{text}'.",
            StoryAction.Next when !names.HasScene(what) => $"there is no scene '{what}'.",
            _ => null,
        };
    }

    [GeneratedRegex("^[DP][0-9]{2}_[LR]$")]
    private static partial Regex PlacePattern();
}
