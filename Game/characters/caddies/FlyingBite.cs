using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Throws a bite of food in an arc to a mouth, any number of times.</summary>
public sealed class FlyingBite : Component
{
    const float Seconds = 0.45f;
    const float Height = 90f;

    /// <param name="arrived">Called when the bite reaches the mouth.</param>
    public void Fly(Sprite? food, Vector3 mouth, Action arrived)
    {
        SceneObject bite = Object.Copy(Transform.Parent!);
        Image image = bite.Get<Image>()!;
        image.Sprite = food;
        bite.Active = true;
        Windows.StartRoutine(Move(bite.Transform, Transform.Position, mouth, arrived));
    }

    static IEnumerator Move(Transform bite, Vector3 from, Vector3 to, Action arrived)
    {
        for (float time = 0f; time < Seconds && !bite.Object.Destroyed; time += Clock.Delta)
        {
            float fraction = time / Seconds;
            bite.Position = Vector3.Lerp(from, to, fraction) - Vector3.UnitY * (MathF.Sin(fraction * MathF.PI) * Height);
            yield return null;
        }
        arrived();
        if (bite.Object.Destroyed) yield break;
        SoundManager.Instance?.PlayGameSE("SE_UI_move_01", 1f);
        bite.Object.Destroy();
    }
}
