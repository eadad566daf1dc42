using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Logs in as a new player, picks a leader, names the team and enters the lobby. After a restart, the player must be known.
/// </summary>
sealed class FirstLogin : Scenario
{
    public override string Name => "login";

    public override string Summary => "a new player's first login, and the second one after a restart";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D03, "Larks");
        pilot.TakePicture("lobby");

        pilot.Quit();
        double start = pilot.RealSeconds;
        CommonSteps.ReturnToLobby(pilot);
        double seconds = pilot.RealSeconds - start;
        if (LoginData.Instance.teamName != "Larks" || CharacterSlotManager.Instance.m_leaderCharacter != eCHAR_TYPE.D03)
            throw new PilotException("The second login finds another team.");
        return $"known again and in the lobby after {seconds:0.0} s";
    }
}
