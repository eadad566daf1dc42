namespace Plumefrolic.Pilot;

/// <summary>A flight that anybody can repeat from the command line.</summary>
public abstract class Scenario
{
    public abstract string Name { get; }

    public abstract string Summary { get; }

    /// <summary>Flies and returns the figure that the last line shows.</summary>
    public abstract string Fly(GamePilot pilot);

    public static IReadOnlyList<Scenario> All { get; } =
    [
        .. typeof(Scenario).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Scenario)) && !type.IsAbstract)
            .Select(type => (Scenario)Activator.CreateInstance(type)!)
            .OrderBy(scenario => scenario.Name, StringComparer.Ordinal),
    ];
}
