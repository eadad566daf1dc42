using System.Globalization;

namespace Engine;

/// <summary>
/// Reads controllers from XML: a State element for each state that does more than play its clip once, with Next elements for its
/// transitions and elements named after <see cref="StateBehaviour"/> classes.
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
    /// <param name="hasClip">Whether the model has a clip; null to skip this check.</param>
    public static AnimatorController Read(string file, string xml, List<TemplateFault> faults, Func<string, bool>? hasClip = null)
    {
        var states = new List<AnimatorState>();
        List<Markup> elements = Markup.Read(file, xml).Children;
        foreach (Markup element in elements)
        {
            string name = GetText(element, "name") ?? "";
            if (element.Tag != "State") AddFault(element, $"a controller can't contain '{element.Tag}'.", faults);
            else if (name.Length == 0) AddFault(element, "a state needs a name.", faults);
            else if (states.Exists(candidate => candidate.Name == name)) AddFault(element, $"two states are named '{name}'.", faults);
            else states.Add(ReadState(element, name, faults));
        }
        if (hasClip is not null) CheckClips(elements, states, hasClip, faults);
        return new AnimatorController(Path.GetFileNameWithoutExtension(file), states);
    }

    static AnimatorState ReadState(Markup element, string name, List<TemplateFault> faults)
    {
        CheckAttributes(element, faults, "name", "clip", "loop", "speed");
        var transitions = new List<StateTransition>();
        var behaviours = new List<StateBehaviour>();
        foreach (Markup child in element.Children)
        {
            if (child.Tag == "Next") transitions.Add(ReadTransition(child, faults));
            else if (ReadBehaviour(child, faults) is { } behaviour) behaviours.Add(behaviour);
        }
        (bool loops, float speed) = (GetText(element, "loop") == "true", ReadNumber(element, "speed", 1f, faults));
        return new AnimatorState(name, GetText(element, "clip") ?? name, loops, speed, [.. transitions], [.. behaviours]);
    }

    static StateTransition ReadTransition(Markup element, List<TemplateFault> faults)
    {
        CheckAttributes(element, faults, "state", "when", "atEnd", "fade");
        string when = GetText(element, "when") ?? "";
        bool atEnd = GetText(element, "atEnd") is { } atEndText ? atEndText == "true" : when.Length == 0;
        return new StateTransition(GetText(element, "state") ?? "", when, atEnd, ReadNumber(element, "fade", 0f, faults));
    }

    static StateBehaviour? ReadBehaviour(Markup element, List<TemplateFault> faults)
    {
        if (ComponentTypes.FindBehaviour(element.Tag) is not { } type)
        {
            AddFault(element, $"unknown state behaviour '{element.Tag}'.", faults);
            return null;
        }
        var behaviour = (StateBehaviour)Activator.CreateInstance(type)!;
        foreach ((string name, string text) in element.Attributes)
        {
            object? value = null;
            StoredMember? member = StoredMember.Find(type, name);
            if (member is not null && ValueReader.TryRead(text, member.Type, NoParts, out value)) member.Set(behaviour, value);
            else AddFault(element, $"{element.Tag} can't take {name} '{text}'.", faults);
        }
        return behaviour;
    }

    static void CheckClips(List<Markup> elements, List<AnimatorState> states, Func<string, bool> hasClip, List<TemplateFault> faults)
    {
        foreach (AnimatorState state in states)
        {
            Markup element = elements.Find(candidate => GetText(candidate, "name") == state.Name)!;
            if (!hasClip(state.Clip)) AddFault(element, $"there is no clip '{state.Clip}'.", faults);
            foreach (StateTransition transition in state.Transitions)
                if (!hasClip(transition.To) && !states.Exists(candidate => candidate.Name == transition.To))
                    AddFault(element, $"{state.Name} leads to '{transition.To}', which doesn't exist.", faults);
        }
    }

    static void CheckAttributes(Markup element, List<TemplateFault> faults, params ReadOnlySpan<string> allowed)
    {
        foreach (string attribute in element.Attributes.Keys)
            if (!allowed.Contains(attribute)) AddFault(element, $"{element.Tag} has no '{attribute}'.", faults);
    }

    static void AddFault(Markup element, string message, List<TemplateFault> faults) =>
        faults.Add(new TemplateFault(element.File, element.Line, message));

    static string? GetText(Markup element, string attribute) => element.Attributes.GetValueOrDefault(attribute);

    static float ReadNumber(Markup element, string attribute, float defaultValue, List<TemplateFault> faults)
    {
        if (GetText(element, attribute) is not { } text) return defaultValue;
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)) return number;
        AddFault(element, $"{attribute} '{text}' isn't a number.", faults);
        return defaultValue;
    }
}
