using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Runs the server for other games on the machine, until its input ends. HOST_FOLDER is the folder with the accounts.</summary>
sealed class HostGame : Scenario
{
    public override string Name => "host";

    public override string Summary => "a game whose server others join, until its input ends";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer(accountFolder: Environment.GetEnvironmentVariable("HOST_FOLDER"));
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Hosts");
        Task<int> input = Task.Run(Console.In.Read);
        while (!input.IsCompleted)
        {
            pilot.Step();
            Thread.Sleep(10);
        }
        return "has left";
    }
}
