namespace Plumefrolic.Content;

/// <summary>Collects what the rules find, each fault once.</summary>
sealed class HoleFaults
{
    readonly List<HoleFault> found = [];

    public IReadOnlyList<HoleFault> Found => found;

    public void Need(bool holds, string entry, string fault)
    {
        if (!holds && new HoleFault(entry, fault) is var made && !found.Contains(made)) found.Add(made);
    }

    public void Within(double value, double least, double most, string entry, string what) =>
        Need(value >= least && value <= most, entry, $"{what} {value:0.##} isn't {least:0.##} to {most:0.##}");
}
