namespace Plumefrolic;

/// <summary>
/// The moments of the current round that tasks depend on, because the score sheet doesn't contain them. They are saved on the device, for a
/// round that is continued on another day.
/// </summary>
public sealed class ActMoments
{
    const string Name = "ActMoments";

    /// <param name="Stroke">Starting with 1. If the stroke is taken back, the moment is removed, too.</param>
    public readonly record struct Moment(uint Task, int Hole, int Stroke);

    public List<Moment> Known { get; set; } = [];

    public static ActMoments Load() => Saves.Load<ActMoments>(Name) ?? new ActMoments();

    /// <summary>Starts a new round, and deletes the moments of the last one.</summary>
    public static ActMoments StartNew()
    {
        Saves.Delete(Name);
        return new ActMoments();
    }

    public bool Has(uint task) => Known.Exists(moment => moment.Task == task);

    public int GetCount(uint task) => Known.Count(moment => moment.Task == task);

    public void Add(Moment moment)
    {
        if (Known.Contains(moment)) return;
        Known.Add(moment);
        Saves.Save(Name, this);
    }

    public void Remove(Predicate<Moment> match)
    {
        if (Known.RemoveAll(match) > 0) Saves.Save(Name, this);
    }
}
