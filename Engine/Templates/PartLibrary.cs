using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// The named building bricks of screens: a part is a piece of template with parameters in braces, so that a button on a screen is
/// one line. "{key}" must be given, "{key|OK}" has a default, and an attribute that is just "{key?}" is left out if it isn't given.
/// </summary>
public sealed partial class PartLibrary
{
    readonly Dictionary<string, Markup> parts = [];
    int expansions;

    /// <summary>Records that templates use by name instead of writing them out, such as the clips of common motions.</summary>
    internal Dictionary<string, Markup> Records { get; } = [];

    /// <summary>Colours by name, for all values of that kind.</summary>
    public Dictionary<string, Color> Colors { get; } = [];

    /// <summary>Reads a file of colours and parts: children are "color name value", "part name" with one root element inside, and named records.</summary>
    public void Add(string file, string xml, List<TemplateFault> faults)
    {
        foreach (Markup entry in Markup.Read(file, xml).Children)
        {
            string name = entry.Attributes.GetValueOrDefault("name", "");
            switch (entry.Tag)
            {
                case "color" when Color.TryParse(entry.Attributes.GetValueOrDefault("value"), out Color color):
                    Colors[name] = color;
                    break;
                case "part" when entry.Children.Count == 1 && entry.Children[0].IsNode:
                    if (!parts.TryAdd(name, entry.Children[0])) faults.Add(new TemplateFault(file, entry.Line, $"Part '{name}' exists already."));
                    break;
                case { Length: > 0 } when !entry.IsNode && entry.Attributes.TryGetValue("Name", out string? record):
                    Records[record] = entry;
                    break;
                default:
                    faults.Add(new TemplateFault(file, entry.Line, $"Expected a colour with a value or a part with one root, not '{entry.Tag}'."));
                    break;
            }
        }
    }

    /// <summary>Replaces a part by what it stands for, until only plain nodes are left at the top.</summary>
    internal Markup Expand(Markup use, List<TemplateFault> faults)
    {
        for (int depth = 0; use.Tag is not ("node" or "object"); depth++)
        {
            if (!parts.TryGetValue(use.Tag, out Markup? part) || depth > 20)
            {
                faults.Add(new TemplateFault(use.File, use.Line, depth > 20 ? $"Part '{use.Tag}' contains itself." : $"Unknown part '{use.Tag}'."));
                return new Markup("node", use.File, use.Line);
            }
            use = Expand(part, use, faults);
        }
        return use;
    }

    Markup Expand(Markup part, Markup use, List<TemplateFault> faults)
    {
        var ids = new HashSet<string>();
        CollectIds(part, ids);
        foreach (Markup guest in use.Children) guest.DrawnIn ??= RectPlacement.SizeOf(use);
        var fill = new Filling(use, ids, Interlocked.Increment(ref expansions), faults);
        Markup root = fill.Copy(part, isRoot: true);
        foreach (Markup child in root.Children) child.DrawnIn ??= RectPlacement.SizeOf(part);

        bool rootIsPart = root.Tag is not ("node" or "object");
        foreach ((string name, string value) in use.Attributes)
        {
            if (fill.Used.Contains(name) && !NodeAttributes.Known.Contains(name)) continue;
            if (NodeAttributes.Known.Contains(name) || rootIsPart) root.Attributes[name] = value;
            else faults.Add(new TemplateFault(use.File, use.Line, $"Part '{use.Tag}' has no parameter '{name}'."));
        }
        if (!fill.SlotFilled) root.Children.AddRange(use.Children);
        else root.Children.AddRange(use.Children.Where(child => !child.IsNode));
        return root;
    }

    static void CollectIds(Markup markup, HashSet<string> ids)
    {
        if (markup.Attributes.TryGetValue("id", out string? id)) ids.Add(id);
        foreach (Markup child in markup.Children) CollectIds(child, ids);
    }

    [GeneratedRegex(@"\{(?<name>[\w-]+)(?<missing>\?|\|[^}]*)?\}")]
    private static partial Regex Parameter();

    [GeneratedRegex(@"#(?<id>[\w-]+)(?![\w@-])")]
    private static partial Regex Reference();

    /// <summary>One use of a part: fills the parameters in and keeps the ids of this copy apart from those of others.</summary>
    sealed class Filling(Markup use, HashSet<string> ids, int number, List<TemplateFault> faults)
    {
        public HashSet<string> Used { get; } = [];

        public bool SlotFilled { get; private set; }

        public Markup Copy(Markup source, bool isRoot = false)
        {
            var copy = new Markup(source.Tag, isRoot ? use.File : source.File, isRoot ? use.Line : source.Line) { DrawnIn = source.DrawnIn };
            foreach ((string name, string value) in source.Attributes)
                if (Fill(source, value) is { } filled) copy.Attributes[name] = name == "id" ? $"{filled}@{number}" : filled;
            foreach (Markup child in source.Children)
            {
                if (child.Tag == "slot")
                {
                    SlotFilled = true;
                    copy.Children.AddRange(use.Children.Where(inner => inner.IsNode));
                }
                else
                {
                    copy.Children.Add(Copy(child));
                }
            }
            return copy;
        }

        string? Fill(Markup source, string value)
        {
            if (!value.Contains('{') && !value.Contains('#')) return value;
            bool leaveOut = false;
            string own = Reference().Replace(value,
                match => ids.Contains(match.Groups["id"].Value) ? $"{match.Value}@{number}" : match.Value);
            string filled = Parameter().Replace(own, match =>
            {
                string name = match.Groups["name"].Value;
                string missing = match.Groups["missing"].Value;
                Used.Add(name);
                if (use.Attributes.TryGetValue(name, out string? given)) return given;
                if (missing == "?") leaveOut = true;
                else if (missing == "") faults.Add(new TemplateFault(use.File, use.Line, $"Part '{use.Tag}' needs '{name}' ({source.File})."));
                return missing.TrimStart('|', '?');
            });
            return leaveOut ? null : filled;
        }
    }
}
