using System.Globalization;

namespace Engine;

/// <summary>
/// Controllers as text: a State element for each state that does more than play its clip once, with Next elements for the ways out of it and
/// elements named after <see cref="StateBehaviour"/> classes.
/// </summary>
public static class ControllerFile
{
    static readonly PartLibrary NoParts = new();

    internal static AnimatorController Load(AssetFile file)
    {
        var faults = new List<TemplateFault>();
        AnimatorController controller = Read(file.Name, file.ReadText(), faults);
        foreach (TemplateFault fault in faults) Log.Warn(fault.ToString());
        return controller;
    }

    /// <summary>Reads a controller and everything that is wrong with it.</summary>
    /// <param name="hasClip">Whether the model has a clip, if that shall be checked.</param>
    public static AnimatorController Read(string file, string xml, List<TemplateFault> faults, Func<string, bool>? hasClip = null)
    {
        var states = new List<AnimatorState>();
        List<Markup> elements = Markup.Read(file, xml).Children;
        foreach (Markup element in elements)
        {
            if (element.Tag != "State") faults.Add(new TemplateFault(file, element.Line, $"a controller has no '{element.Tag}'."));
            else if (Text(element, "name") is not { Length: > 0 } name) faults.Add(new TemplateFault(file, element.Line, "a state needs a name."));
            else if (states.Exists(known => known.Name == name)) faults.Add(new TemplateFault(file, element.Line, $"there are two states '{name}'."));
            else states.Add(ReadState(element, name, faults));
        }
        if (hasClip is not null) CheckClips(elements, states, hasClip, faults);
        return new AnimatorController(Path.GetFileNameWithoutExtension(file), states);
    }

    static AnimatorState ReadState(Markup element, string name, List<TemplateFault> faults)
    {
        CheckAttributes(element, faults, "name", "clip", "loop", "speed");
        var ways = new List<StateWay>();
        var behaviours = new List<StateBehaviour>();
        foreach (Markup child in element.Children)
        {
            if (child.Tag == "Next") ways.Add(ReadWay(child, faults));
            else if (ReadBehaviour(child, faults) is { } behaviour) behaviours.Add(behaviour);
        }
        return new AnimatorState(name, Text(element, "clip") ?? name, Text(element, "loop") == "true", Number(element, "speed", 1f, faults), [.. ways], [.. behaviours]);
    }

    static StateWay ReadWay(Markup element, List<TemplateFault> faults)
    {
        CheckAttributes(element, faults, "state", "when", "atEnd", "fade");
        string when = Text(element, "when") ?? "";
        bool atEnd = Text(element, "atEnd") is { } said ? said == "true" : when.Length == 0;
        return new StateWay(Text(element, "state") ?? "", when, atEnd, Number(element, "fade", 0f, faults));
    }

    static StateBehaviour? ReadBehaviour(Markup element, List<TemplateFault> faults)
    {
        if (ComponentTypes.FindBehaviour(element.Tag) is not { } type)
        {
            faults.Add(new TemplateFault(element.File, element.Line, $"there is no state behaviour '{element.Tag}'."));
            return null;
        }
        var behaviour = (StateBehaviour)Activator.CreateInstance(type)!;
        foreach ((string name, string text) in element.Attributes)
        {
            if (StoredMember.Find(type, name) is { } member && ValueReader.TryRead(text, member.Type, NoParts, out object? value)) member.Set(behaviour, value);
            else faults.Add(new TemplateFault(element.File, element.Line, $"{element.Tag} can't take {name} '{text}'."));
        }
        return behaviour;
    }

    static void CheckClips(List<Markup> elements, List<AnimatorState> states, Func<string, bool> hasClip, List<TemplateFault> faults)
    {
        foreach (AnimatorState state in states)
        {
            Markup element = elements.Find(known => Text(known, "name") == state.Name)!;
            if (!hasClip(state.Clip)) faults.Add(new TemplateFault(element.File, element.Line, $"there is no clip '{state.Clip}'."));
            foreach (StateWay way in state.Ways)
                if (!hasClip(way.To) && !states.Exists(known => known.Name == way.To))
                    faults.Add(new TemplateFault(element.File, element.Line, $"{state.Name} leads to '{way.To}', which isn't there."));
        }
    }

    static void CheckAttributes(Markup element, List<TemplateFault> faults, params ReadOnlySpan<string> known)
    {
        foreach (string attribute in element.Attributes.Keys)
            if (!known.Contains(attribute)) faults.Add(new TemplateFault(element.File, element.Line, $"{element.Tag} has no '{attribute}'."));
    }

    static string? Text(Markup element, string attribute) => element.Attributes.GetValueOrDefault(attribute);

    static float Number(Markup element, string attribute, float usual, List<TemplateFault> faults)
    {
        if (Text(element, attribute) is not { } text) return usual;
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)) return number;
        faults.Add(new TemplateFault(element.File, element.Line, $"{attribute} '{text}' is no number."));
        return usual;
    }
}
