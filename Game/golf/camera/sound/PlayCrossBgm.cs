using System.Collections;

namespace Plumefrolic;

/// <summary>Gives a scene its own music.</summary>
public sealed class PlayCrossBgm : Component
{
    public string bgmName = "";

    protected override void OnStarted() => StartRoutine(Play());

    IEnumerator Play()
    {
        while (SoundManager.Instance is null) yield return null;
        Sounds.CrossFadingPlayBGM(bgmName, 1f, 1f, loop: true);
    }
}
