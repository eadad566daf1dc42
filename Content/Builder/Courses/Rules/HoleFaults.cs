namespace Plumefrolic.Content;

/// <summary>Collects the faults that the rules find, each one once.</summary>
sealed class HoleFaults
{
    readonly List<HoleFault> faults = [];

    public IReadOnlyList<HoleFault> Found => faults;

    /// <summary>Reports each fault at the line of its entry in the given file.</summary>
    public void Report(PackContext context, string file, string json)
    {
        if (faults.Count == 0) return;
        var lines = new EntryLines(json);
        foreach (HoleFault fault in faults) context.Error(file, lines.GetLine(fault.Entry), fault.Message + ".");
    }

    public void Require(bool isMet, string entry, string message)
    {
        if (!isMet && new HoleFault(entry, message) is var fault && !faults.Contains(fault)) faults.Add(fault);
    }

    public void RequireWithin(double value, double min, double max, string entry, string what) =>
        Require(value >= min && value <= max, entry, $"{what} is {value:0.##}, not between {min:0.##} and {max:0.##}");
}
