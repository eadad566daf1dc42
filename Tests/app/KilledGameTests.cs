/*
 * Changes options in a running game, kills it, and checks that the next start finds the same
 * volume, language, account and team.
 */
using Engine;
using Plumefrolic.Pilot;
using vexa;
using static Plumefrolic.GameOptionManager;

namespace Plumefrolic.Tests;

public sealed class KilledGameTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Options_language_and_account_survive_a_killed_game()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, NetMessage.eCHAR_TYPE.D02, "Larks");
        PlatformAccount account = PlatformAccount.LoadOrCreate();
        GameOptionManager options = GameOptionManager.Instance;
        // Three values follow in successive frames, and the last must win: 0.75 after the restart
        // would mean that later changes were not written.
        foreach (float volume in (float[])[0.75f, 0.5f, 0.25f])
        {
            options.BgmVolume = volume;
            pilot.Step();
        }
        options.Language = eLanguage.ger;
        pilot.Step();
        // A new Settings object reads the file at each poll, so the wait ends when the language is
        // on the disk and not just in memory.
        pilot.WaitSilently("it is written",
            () => new Settings(Path.Combine(pilot.DataFolder, "settings.json")).GetString("language") == "ger");
        pilot.Kill();

        CommonSteps.ReturnToLobby(pilot);
        Assert.Equal((0.25f, eLanguage.ger), (GameOptionManager.Instance.BgmVolume, GameOptionManager.Instance.Language));
        // LoadOrCreate would make a new account if the old one were lost, so it must equal the one
        // loaded before.
        Assert.Equal((account, "Larks"), (PlatformAccount.LoadOrCreate(), LoginData.Instance.teamName));
    }
}
