using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Throws a bite of food in an arc to a mouth, any number of times.</summary>
public sealed class FlyingBite : Component
{
    const float FlightDuration = 0.45f;
    const float ArcHeight = 90f;

    /// <param name="onArrived">Called when the bite reaches the mouth.</param>
    public void Fly(Sprite? food, Vector3 mouthPosition, Action onArrived)
    {
        SceneObject bite = Object.Copy(Transform.Parent!);
        Image image = bite.Get<Image>()!;
        image.Sprite = food;
        bite.Active = true;
        Windows.StartRoutine(Move(bite.Transform, Transform.Position, mouthPosition, onArrived));
    }

    static IEnumerator Move(Transform bite, Vector3 from, Vector3 to, Action onArrived)
    {
        for (float time = 0f; time < FlightDuration && !bite.Object.Destroyed; time += Clock.Delta)
        {
            float fraction = time / FlightDuration;
            bite.Position = Vector3.Lerp(from, to, fraction) - Vector3.UnitY * (MathF.Sin(fraction * MathF.PI) * ArcHeight);
            yield return null;
        }
        onArrived();
        if (bite.Object.Destroyed) yield break;
        SoundManager.Instance?.PlayGameSE("SE_UI_move_01", 1f);
        bite.Object.Destroy();
    }
}
