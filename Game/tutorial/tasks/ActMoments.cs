namespace Plumefrolic;

/// <summary>
/// What tasks remember of moments in the running round: no score sheet keeps them. Lies on the device for a round that goes on another day.
/// </summary>
public sealed class ActMoments
{
    const string Name = "ActMoments";

    /// <param name="Stroke">From 1: when the stroke is taken back, this goes with it.</param>
    public readonly record struct Moment(uint Task, int Hole, int Stroke);

    public List<Moment> Known { get; set; } = [];

    public static ActMoments Load() => Saves.Load<ActMoments>(Name) ?? new ActMoments();

    /// <summary>A new round: nothing of the last one may come back when this one goes on another day.</summary>
    public static ActMoments Begin()
    {
        Saves.Delete(Name);
        return new ActMoments();
    }

    public bool Has(uint task) => Known.Exists(moment => moment.Task == task);

    public int CountOf(uint task) => Known.Count(moment => moment.Task == task);

    public void Add(Moment moment)
    {
        if (Known.Contains(moment)) return;
        Known.Add(moment);
        Saves.Save(Name, this);
    }

    public void Remove(Predicate<Moment> isOver)
    {
        if (Known.RemoveAll(isOver) > 0) Saves.Save(Name, this);
    }
}
