/*
 * Checks what the player is told when the game can't write: at the start, a message names the
 * folder and no engine is created, and later a failed write brings up one message and no second.
 * The tests find it by polling the most significant popup, and xUnit builds a new pilot for each
 * of them.
 */
using Engine;
using Plumefrolic.Desktop;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>
/// A file in place of a folder simulates everything that keeps the game from writing, because even an administrator can't write there.
/// </summary>
public sealed class WriteFaultTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly string unwritableFolder;

    public WriteFaultTests()
    {
        string file = Path.Combine(pilot.DataFolder, "file");
        File.WriteAllText(file, "");
        unwritableFolder = Path.Combine(file, "Plumefrolic");
    }

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// No popup, or one of another type, also gives an empty text.
    /// </summary>
    static string MessageText => UIWindowManager.Instance?.MostSignificantPopup is UIMessageBoxOK box ? box.m_Message.text : "";

    [Fact]
    public void A_game_that_cannot_save_anything_names_its_folder_and_does_not_start()
    {
        GameProgram.Start(unwritableFolder, AppScenes.Title);
        pilot.WaitSilently("the message", () => MessageText.Contains(unwritableFolder));
        Assert.Null(CEngine.Instance);
    }

    [Fact]
    public void A_file_that_becomes_unwritable_is_reported_once()
    {
        pilot.EnterLobby();
        Assert.ThrowsAny<IOException>(() => AtomicFile.Write(Path.Combine(unwritableFolder, "save"), "state"u8));
        pilot.WaitSilently("the message", () => MessageText.Contains(unwritableFolder));

        // The box is closed first, or its old text would still be found below. The next failure
        // must then stay silent for three seconds.
        UIWindowManager.Instance!.MostSignificantPopup!.OnClose();
        Assert.False(WriteFaults.CanWriteTo(unwritableFolder));
        pilot.WaitSeconds(3f);
        Assert.Equal("", MessageText);
    }
}
