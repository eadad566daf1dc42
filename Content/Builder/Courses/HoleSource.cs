namespace Plumefrolic.Content;

/// <summary>Reads and checks a hole's file. Reports errors at the line that an author would change.</summary>
sealed class HoleSource
{
    readonly PackContext context;
    readonly string file;
    readonly string json;

    public HoleSource(PackContext context, string file) => (this.context, this.file, json) = (context, file, context.ReadText(file));

    /// <summary>The hole, or null if its file is invalid.</summary>
    public HoleFile? Read()
    {
        HoleFile hole = SourceException.Locate(file, () => HoleFile.Parse(json));
        var faults = new HoleFaults();
        new ValueRules(hole, faults).Check();
        return Accept(faults) ? hole : null;
    }

    /// <summary>Reports all faults, and says whether there are none.</summary>
    public bool Accept(HoleFaults faults)
    {
        faults.Report(context, file, json);
        return faults.Found.Count == 0;
    }
}
