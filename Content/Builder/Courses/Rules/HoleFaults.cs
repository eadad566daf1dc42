namespace Plumefrolic.Content;

/// <summary>Collects the faults that the rules find, each one once.</summary>
sealed class HoleFaults
{
    readonly List<HoleFault> found = [];

    public IReadOnlyList<HoleFault> Found => found;

    /// <summary>Reports each fault at the line of its entry in the given file.</summary>
    public void Report(PackContext context, string file, string json)
    {
        if (found.Count == 0) return;
        var lines = new EntryLines(json);
        foreach (HoleFault fault in found) context.Error(file, lines.Of(fault.Entry), fault.Message + ".");
    }

    public void Need(bool isMet, string entry, string message)
    {
        if (!isMet && new HoleFault(entry, message) is var fault && !found.Contains(fault)) found.Add(fault);
    }

    public void NeedWithin(double value, double min, double max, string entry, string what) =>
        Need(value >= min && value <= max, entry, $"{what} is {value:0.##}, not between {min:0.##} and {max:0.##}");
}
