using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// The named building blocks of screens: a part is a piece of template with parameters in braces, so that a button on a screen is
/// one line. "{key}" must be given, "{key|OK}" has a default, and an attribute that is just "{key?}" is left out if it isn't given.
/// </summary>
public sealed partial class PartLibrary
{
    readonly Dictionary<string, Part> parts = [];
    int expansions;

    /// <param name="Ids">The ids of all its objects.</param>
    sealed record Part(Markup Root, HashSet<string> Ids, Vector2? Size);

    /// <summary>Records that templates use by name instead of writing them out, such as the clips of common motions.</summary>
    internal Dictionary<string, Markup> Records { get; } = [];

    /// <summary>Colours by name, for all values of that kind.</summary>
    public Dictionary<string, Color> Colors { get; } = [];

    /// <summary>
    /// Reads a file of colours and parts: children are "color name value", "part name" with one root element inside, and named records.
    /// </summary>
    public void Add(string file, string xml, List<TemplateFault> faults)
    {
        foreach (Markup child in Markup.Read(file, xml).Children)
        {
            string name = child.Attributes.GetValueOrDefault("name", "");
            switch (child.Tag)
            {
                case "color" when Color.TryParse(child.Attributes.GetValueOrDefault("value"), out Color color):
                    Colors[name] = color;
                    break;
                case "part" when child.Children.Count == 1 && child.Children[0].IsNode:
                    if (!parts.TryAdd(name, CreatePart(child.Children[0])))
                        faults.Add(new TemplateFault(file, child.Line, $"Part '{name}' exists already."));
                    break;
                case { Length: > 0 } when !child.IsNode && child.Attributes.TryGetValue("Name", out string? record):
                    Records[record] = child;
                    break;
                default:
                    faults.Add(
                        new TemplateFault(file, child.Line, $"Expected a colour with a value or a part with one root, not '{child.Tag}'."));
                    break;
            }
        }
    }

    /// <summary>Replaces a part by its content, repeatedly, until the top level consists of plain nodes.</summary>
    internal Markup Expand(Markup usage, List<TemplateFault> faults)
    {
        for (int depth = 0; usage.Tag is not ("node" or "object"); depth++)
        {
            if (!parts.TryGetValue(usage.Tag, out Part? part) || depth > 20)
            {
                faults.Add(new TemplateFault(usage.File, usage.Line, depth > 20
                    ? $"Part '{usage.Tag}' contains itself." : $"Unknown part '{usage.Tag}'."));
                return new Markup("node", usage.File, usage.Line);
            }
            usage = Expand(part, usage, faults);
        }
        return usage;
    }

    static Part CreatePart(Markup root)
    {
        var ids = new HashSet<string>();
        CollectIds(root, ids);
        return new Part(root, ids, RectPlacement.FindSize(root));
    }

    Markup Expand(Part part, Markup usage, List<TemplateFault> faults)
    {
        if (usage.Children.Count > 0 && RectPlacement.FindSize(usage) is { } size)
            foreach (Markup child in usage.Children) child.ParentDesignSize ??= size;
        var instance = new PartInstance(usage, part.Ids, Interlocked.Increment(ref expansions), faults);
        Markup root = instance.Copy(part.Root, isRoot: true);
        foreach (Markup child in root.Children) child.ParentDesignSize ??= part.Size;

        bool rootIsPart = root.Tag is not ("node" or "object");
        foreach ((string name, string value) in usage.Attributes)
        {
            if (instance.UsedParameters.Contains(name) && !NodeAttributes.Known.Contains(name)) continue;
            if (NodeAttributes.Known.Contains(name) || rootIsPart) root.Attributes[name] = value;
            else faults.Add(new TemplateFault(usage.File, usage.Line, $"Part '{usage.Tag}' has no parameter '{name}'."));
        }
        if (!instance.IsSlotFilled) root.Children.AddRange(usage.Children);
        else root.Children.AddRange(usage.Children.Where(child => !child.IsNode));
        return root;
    }

    static void CollectIds(Markup markup, HashSet<string> ids)
    {
        if (markup.Attributes.TryGetValue("id", out string? id)) ids.Add(id);
        foreach (Markup child in markup.Children) CollectIds(child, ids);
    }

    [GeneratedRegex(@"#(?<id>[\w-]+)(?![\w@-])")]
    private static partial Regex Reference();

    /// <summary>One use of a part: fills the parameters in and keeps the ids of this copy apart from those of others.</summary>
    sealed class PartInstance(Markup usage, HashSet<string> ids, int number, List<TemplateFault> faults)
    {
        public HashSet<string> UsedParameters { get; } = [];

        public bool IsSlotFilled { get; private set; }

        public Markup Copy(Markup source, bool isRoot = false)
        {
            Markup origin = isRoot ? usage : source;
            var copy = new Markup(source.Tag, origin.File, origin.Line) { ParentDesignSize = source.ParentDesignSize };
            foreach ((string name, string value) in source.Attributes)
                if (FillInParameters(source, value) is { } filled) copy.Attributes[name] = name == "id" ? $"{filled}@{number}" : filled;
            foreach (Markup child in source.Children)
            {
                if (child.Tag == "slot")
                {
                    IsSlotFilled = true;
                    copy.Children.AddRange(usage.Children.Where(inner => inner.IsNode));
                }
                else
                {
                    copy.Children.Add(Copy(child));
                }
            }
            return copy;
        }

        /// <returns>Null if the attribute is left out.</returns>
        string? FillInParameters(Markup source, string value)
        {
            if (ids.Count > 0 && value.Contains('#'))
                value = Reference()
                    .Replace(value, match => ids.Contains(match.Groups["id"].Value) ? $"{match.Value}@{number}" : match.Value);
            if (!value.Contains('{')) return value;
            var filled = new StringBuilder();
            bool leaveOut = false;
            int end = 0;
            while (value.IndexOf('{', end) is >= 0 and var opening && value.IndexOf('}', opening) is >= 0 and var closing)
            {
                filled.Append(value, end, opening - end);
                end = closing + 1;
                string parameter = value[(opening + 1)..closing];
                int separator = parameter.AsSpan().IndexOfAny('?', '|');
                string name = separator < 0 ? parameter : parameter[..separator];
                UsedParameters.Add(name);
                if (usage.Attributes.TryGetValue(name, out string? argument)) filled.Append(argument);
                else if (separator < 0)
                    faults.Add(new TemplateFault(usage.File, usage.Line, $"Part '{usage.Tag}' needs '{name}' ({source.File})."));
                else if (parameter[separator] == '?') leaveOut = true;
                else filled.Append(parameter, separator + 1, parameter.Length - separator - 1);
            }
            return leaveOut ? null : filled.Append(value, end, value.Length - end).ToString();
        }
    }
}
