using System.Collections.Concurrent;

namespace Plumefrolic.Content;

/// <summary>Packs what has changed since the last run, and checks the content against the game's code.</summary>
public sealed class ContentBuilder(string sourceRoot, string packedRoot, TextWriter log)
{
    readonly BuildState state = new(sourceRoot, packedRoot);

    /// <summary>Whether the sources are unchanged since the last build without errors.</summary>
    public bool IsCurrent => state.IsCurrent;

    /// <summary>Logs each packed file with its notes. Players only see the progress.</summary>
    public bool ForAuthors { get; init; }

    /// <param name="everything">Also packs files that are up to date.</param>
    /// <param name="sourcesOnly">Leaves out generated content that has no source file, such as trees and skies; tests with a few files
    /// don't need it.</param>
    /// <exception cref="PackedFolderException">A packed file can't be written; the build stops at the first one.</exception>
    public PackResult Build(bool everything = false, bool sourcesOnly = false)
    {
        try
        {
            return Pack(everything, sourcesOnly);
        }
        catch (AggregateException faults) when (faults.InnerExceptions.OfType<PackedFolderException>().FirstOrDefault() is { } exception)
        {
            throw exception;
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            throw new PackedFolderException(packedRoot, exception);
        }
    }

    PackResult Pack(bool everything, bool sourcesOnly)
    {
        Directory.CreateDirectory(packedRoot);
        string fingerprint = state.ComputeFingerprint();
        var sources = new SourceFolder(sourceRoot);
        var ledger = new PackLedger(packedRoot);
        List<PackJob> jobs = [.. Packers.All.SelectMany(packer => packer.Plan(sources)).Where(job => !sourcesOnly || job.Inputs.Count > 0)];
        var stale = jobs.Select(job => (Job: job, Stamp: PackLedger.Stamp(job, sources)))
            .Where(item => everything || !ledger.IsCurrent(item.Job, item.Stamp))
            .ToList();
        ledger.Begin(stale.Select(static item => item.Job));
        ledger.AbandonObsoleteJobs(jobs);

        var errors = new List<ContentError>();
        int doneCount = 0;
        try
        {
            // Without a limit, a slow machine would start ever more jobs at once, and run out of memory.
            var options = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
            var queue = Partitioner.Create(stale, EnumerablePartitionerOptions.NoBuffering); // one at a time: some take long
            Parallel.ForEach(queue, options, item =>
            {
                PackContext context = Run(item.Job, sources);
                lock (ledger)
                {
                    errors.AddRange(context.Errors.Except(errors)); // jobs with a common source report its errors twice
                    if (context.Errors.Count == 0) ledger.Remember(item.Job, item.Stamp, context);
                    else ledger.Forget(item.Job);
                    doneCount++;
                    if (ForAuthors) LogNotes($"[{doneCount}/{stale.Count}] {item.Job.Name}", context.Notes);
                    else if (100 * doneCount / stale.Count > 100 * (doneCount - 1) / stale.Count)
                        log.Write($"\rPacking the game: {doneCount} of {stale.Count}");
                }
            });
        }
        finally
        {
            if (doneCount > 0 && !ForAuthors) log.WriteLine();
        }
        if (stale.Count > 0 || ledger.HasAbandonedFiles || !BundleList.Exists(packedRoot)) BundleList.Write(packedRoot, ledger.Outputs);
        ledger.Save();
        if (errors.Count == 0) // a failed job's files would be missing, too
            errors.AddRange(ledger.FindMissingAssets().Select(static asset =>
                PackContext.CreateMessage(asset.File, asset.Line, $"there is no {asset.Kind} '{asset.Name}'.")));
        if (errors.Count == 0 && !sourcesOnly) state.Save(fingerprint);

        errors.Sort((a, b) => (a.File, a.Line).CompareTo((b.File, b.Line)));
        foreach (ContentError error in errors) log.WriteLine(error);
        return new PackResult(stale.Count, jobs.Count - stale.Count, errors);
    }

    void LogNotes(string headline, IEnumerable<ContentError> notes)
    {
        log.WriteLine(headline);
        foreach (ContentError note in notes) log.WriteLine($"    {note}");
    }

    PackContext Run(PackJob job, SourceFolder sources)
    {
        var context = new PackContext(sources, packedRoot);
        try
        {
            job.Run(context);
        }
        catch (Exception exception) when (SourceException.IsReadFault(exception))
        {
            SourceException fault = exception as SourceException ?? new SourceException(job.Inputs.FirstOrDefault(job.Name), exception);
            context.Error(fault.File, fault.Line, fault.Message);
        }
        return context;
    }
}
