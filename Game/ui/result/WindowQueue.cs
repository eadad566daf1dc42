using System.Collections;

namespace Plumefrolic;

/// <summary>Shows windows and dialogues at the end of a round one after another, so that none covers another.</summary>
public sealed class WindowQueue(Component owner)
{
    readonly Queue<Func<UIPopupBase?>> waiting = [];
    bool shows;

    /// <summary>Adds an action that runs after the previous windows have closed.</summary>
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
            while (UIWindowManager.Instance?.HoleResult is not null) yield return null; // the player is still reading the card
            UIPopupBase? window = open();
            while (window is { Object: { Destroyed: false, Active: true } } || CInGameDramaStarter.Instance is { IsPlaying: true })
                yield return null;
        }
        shows = false;
    }
}
