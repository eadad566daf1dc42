using System.Collections;

namespace Plumefrolic;

/// <summary>Runs the event bus's delayed events. It lives as long as the program; without it no events are sent.</summary>
sealed class MessageBehaviour : Component
{
    public void RunDelayed(float delay, Action action)
    {
        IEnumerator WaitAndRun()
        {
            yield return Wait.Seconds(delay);
            action();
        }
        StartRoutine(WaitAndRun());
    }
}
