using System.Collections;

namespace Plumefrolic;

/// <summary>Lets the event bus wait. It lives as long as the program, and events need it.</summary>
sealed class MessageBehaviour : Component
{
    public void After(float delay, Action action)
    {
        IEnumerator Steps()
        {
            yield return Wait.Seconds(delay);
            action();
        }
        StartRoutine(Steps());
    }
}
