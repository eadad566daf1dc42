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
        foreach (Markup entry in Markup.Read(file, xml).Children)
        {
            string name = entry.Attributes.GetValueOrDefault("name", "");
            switch (entry.Tag)
            {
                case "color" when Color.TryParse(entry.Attributes.GetValueOrDefault("value"), out Color color):
                    Colors[name] = color;
                    break;
                case "part" when entry.Children.Count == 1 && entry.Children[0].IsNode:
                    if (!parts.TryAdd(name, MakePart(entry.Children[0])))
                        faults.Add(new TemplateFault(file, entry.Line, $"Part '{name}' exists already."));
                    break;
                case { Length: > 0 } when !entry.IsNode && entry.Attributes.TryGetValue("Name", out string? record):
                    Records[record] = entry;
                    break;
                default:
                    faults.Add(
                        new TemplateFault(file, entry.Line, $"Expected a colour with a value or a part with one root, not '{entry.Tag}'."));
                    break;
            }
        }
    }

    /// <summary>Replaces a part by its content, repeatedly, until the top level consists of plain nodes.</summary>
    internal Markup Expand(Markup use, List<TemplateFault> faults)
    {
        for (int depth = 0; use.Tag is not ("node" or "object"); depth++)
        {
            if (!parts.TryGetValue(use.Tag, out Part? part) || depth > 20)
            {
                faults.Add(new TemplateFault(use.File, use.Line, depth > 20
                    ? $"Part '{use.Tag}' contains itself." : $"Unknown part '{use.Tag}'."));
                return new Markup("node", use.File, use.Line);
            }
            use = Expand(part, use, faults);
        }
        return use;
    }

    static Part MakePart(Markup root)
    {
        var ids = new HashSet<string>();
        CollectIds(root, ids);
        return new Part(root, ids, RectPlacement.SizeOf(root));
    }

    Markup Expand(Part part, Markup use, List<TemplateFault> faults)
    {
        if (use.Children.Count > 0 && RectPlacement.SizeOf(use) is { } size)
            foreach (Markup guest in use.Children) guest.ParentDesignSize ??= size;
        var fill = new Filling(use, part.Ids, Interlocked.Increment(ref expansions), faults);
        Markup root = fill.Copy(part.Root, isRoot: true);
        foreach (Markup child in root.Children) child.ParentDesignSize ??= part.Size;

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

    [GeneratedRegex(@"#(?<id>[\w-]+)(?![\w@-])")]
    private static partial Regex Reference();

    /// <summary>One use of a part: fills the parameters in and keeps the ids of this copy apart from those of others.</summary>
    sealed class Filling(Markup use, HashSet<string> ids, int number, List<TemplateFault> faults)
    {
        public HashSet<string> Used { get; } = [];

        public bool SlotFilled { get; private set; }

        public Markup Copy(Markup source, bool isRoot = false)
        {
            Markup origin = isRoot ? use : source;
            var copy = new Markup(source.Tag, origin.File, origin.Line) { ParentDesignSize = source.ParentDesignSize };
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

        /// <returns>Null if the attribute is left out.</returns>
        string? Fill(Markup source, string value)
        {
            if (ids.Count > 0 && value.Contains('#'))
                value = Reference()
                    .Replace(value, match => ids.Contains(match.Groups["id"].Value) ? $"{match.Value}@{number}" : match.Value);
            if (!value.Contains('{')) return value;
            var filled = new StringBuilder();
            bool leaveOut = false;
            int done = 0;
            while (value.IndexOf('{', done) is >= 0 and var open && value.IndexOf('}', open) is >= 0 and var close)
            {
                filled.Append(value, done, open - done);
                done = close + 1;
                string parameter = value[(open + 1)..close];
                int end = parameter.AsSpan().IndexOfAny('?', '|');
                string name = end < 0 ? parameter : parameter[..end];
                Used.Add(name);
                if (use.Attributes.TryGetValue(name, out string? given)) filled.Append(given);
                else if (end < 0) faults.Add(new TemplateFault(use.File, use.Line, $"Part '{use.Tag}' needs '{name}' ({source.File})."));
                else if (parameter[end] == '?') leaveOut = true;
                else filled.Append(parameter, end + 1, parameter.Length - end - 1);
            }
            return leaveOut ? null : filled.Append(value, done, value.Length - done).ToString();
        }
    }
}
