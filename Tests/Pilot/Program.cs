/*
 * Interprets the command line and returns the exit code. No arguments or "list" prints the
 * scenarios, "show" and "move" make previews, and any other first word must be the name of a
 * scenario. What follows that word or its operand is read as options. The code is 2 for a missing
 * operand or an unknown name, and 1 for a failed scenario or a missing display.
 */
using Engine;
using Plumefrolic.Pilot;

try
{
    return Run();
}
catch (NoDisplayException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

int Run()
{
    if (args is [] or ["list"])
    {
        foreach (Scenario listedScenario in Scenario.All) Console.WriteLine($"{listedScenario.Name,-12} {listedScenario.Summary}");
        return 0;
    }

    if (args is ["show", ..])
    {
        if (args.Length > 1) return TemplatePreview.Run(args[1], PilotOptions.Read(args[2..]));
        Console.Error.WriteLine("show TEMPLATE [--pictures FOLDER] [--size WIDTHxHEIGHT]");
        return 2;
    }

    if (args is ["move", ..])
    {
        if (args.Length > 1) return MovementPreview.Run(args[1], PilotOptions.Read(args[2..]));
        Console.Error.WriteLine("move STATE [--pictures FOLDER] [--size WIDTHxHEIGHT]");
        return 2;
    }

    // The empty command line has been handled above, so args[0] exists here.
    if (Scenario.All.FirstOrDefault(scenario => scenario.Name == args[0]) is not { } scenario)
    {
        Console.Error.WriteLine($"There is no scenario '{args[0]}'; `list` names them.");
        return 2;
    }

    try
    {
        using var pilot = new GamePilot(PilotOptions.Read(args[1..]), Console.WriteLine);
        string result = scenario.Run(pilot);
        // A scenario that ran to its end still fails if errors were logged; throwing sends it
        // through the same report as other failures.
        if (pilot.Errors.Count > 0) throw new PilotException($"{pilot.Errors.Count} errors in the log");
        Console.WriteLine($"{scenario.Name}: {result}");
        return 0;
    }
    catch (Exception exception) when (exception is PilotException or ArgumentException)
    {
        Console.WriteLine($"{scenario.Name} failed: {exception.Message}");
        return 1;
    }
}
