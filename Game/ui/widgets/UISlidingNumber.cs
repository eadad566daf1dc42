using System.Collections;
using System.Globalization;

namespace Q4;

/// <summary>Counts a label from one number to another, for results.</summary>
public sealed class UISlidingNumber : Component
{
    const string CountSound = "SE_Play_UI_Count";

    public Q4Text numText;
    public float animationTime = 2f;
    public float delayAnimationTime;
    public bool playAutomatically;

    int _initNumber;
    int _destNumber;
    eTextForm _textForm;
    Action? _finishCallback;
    bool _isMainPlayer;
    bool isSoundPlaying;

    public void SetNumber(int initNumber, int destNumber, eTextForm form = eTextForm.None,
        Action? finishCallback = null, bool isMainPlayer = false)
    {
        (_initNumber, _destNumber, _textForm) = (initNumber, destNumber, form);
        (_finishCallback, _isMainPlayer) = (finishCallback, isMainPlayer);
        Show(initNumber);
    }

    public void StartManually()
    {
        Stop();
        StartRoutine(Count());
    }

    protected override void OnEnabled()
    {
        if (playAutomatically) StartManually();
    }

    protected override void OnDisabled() => Stop();

    IEnumerator Count()
    {
        yield return Wait.Seconds(delayAnimationTime);
        if (_isMainPlayer && _destNumber > 0)
        {
            isSoundPlaying = true;
            SoundManager.Instance?.PlayGameSELoop(CountSound, 1f);
        }
        for (float elapsed = 0f; elapsed < animationTime; elapsed += Clock.Delta)
        {
            Show((int)(Math.Clamp(elapsed / animationTime, 0f, 1f) * (_destNumber - _initNumber) + _initNumber));
            yield return null;
        }
        StopSound();
        Show(_destNumber);
        _finishCallback?.Invoke();
    }

    void Stop()
    {
        StopAllRoutines();
        StopSound();
    }

    void StopSound()
    {
        if (isSoundPlaying) SoundManager.Instance?.StopGameSELoop(CountSound, 0f);
        isSoundPlaying = false;
    }

    void Show(int number) => numText.text = number.ToString(_textForm == eTextForm.Comma ? "N0" : "0", CultureInfo.InvariantCulture);
}
