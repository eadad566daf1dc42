using System.Collections;

namespace Plumefrolic;

/// <summary>Shows windows and dialogues at the end of a round one after another, so that none covers another.</summary>
public sealed class WindowQueue(Component owner)
{
    readonly Queue<Func<UIPopupBase?>> pendingWindows = [];
    bool isShowing;

    /// <summary>Adds an action that runs after the previous windows have closed.</summary>
    public void Add(Action action) => Add(() =>
    {
        action();
        return null;
    });

    public void Add(Func<UIPopupBase?> open)
    {
        pendingWindows.Enqueue(open);
        if (!isShowing) owner.StartRoutine(Show());
    }

    IEnumerator Show()
    {
        isShowing = true;
        while (pendingWindows.TryDequeue(out Func<UIPopupBase?>? open))
        {
            while (UIWindowManager.Instance?.HoleResult is not null) yield return null; // the player is still reading the card
            UIPopupBase? window = open();
            while (window is { Object: { Destroyed: false, Active: true } } || CInGameDramaStarter.Instance is { IsPlaying: true })
                yield return null;
        }
        isShowing = false;
    }
}
