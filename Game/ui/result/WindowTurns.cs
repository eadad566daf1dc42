using System.Collections;

namespace Plumefrolic;

/// <summary>
/// What deserves a window or a talk of its own at the end of a round gets it in its turn, so that none lies over another.
/// </summary>
public sealed class WindowTurns(Component owner)
{
    readonly Queue<Func<UIPopupBase?>> waiting = [];
    bool shows;

    /// <summary>Something that comes after the windows before it.</summary>
    public void Add(Action act) => Add(() =>
    {
        act();
        return null;
    });

    public void Add(Func<UIPopupBase?> open)
    {
        waiting.Enqueue(open);
        if (!shows) owner.StartRoutine(Show());
    }

    IEnumerator Show()
    {
        shows = true;
        while (waiting.TryDequeue(out Func<UIPopupBase?>? open))
        {
            while (UIWindowManager.Instance?.HoleResult is not null) yield return null; // the player still reads the card
            UIPopupBase? window = open();
            while (window is { Object: { Destroyed: false, Active: true } } || CInGameDramaStarter.Instance is { IsPlaying: true })
                yield return null;
        }
        shows = false;
    }
}
