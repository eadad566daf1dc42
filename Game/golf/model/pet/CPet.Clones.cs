using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <content>
/// The lark chick has three little sisters, called clones in the code, who come out and dance with it when it is left alone.
/// </content>
public sealed partial class CPet
{
    const eCADDIE_TYPE CaddieWithSisters = eCADDIE_TYPE.P01;

    /// <summary>The height offset in metres: it sits deeper in the grass than others.</summary>
    const float HeightWithSisters = -0.02f;

    static readonly (float Scale, Vector3 BesideGolfer, Vector3 InScreens)[] Sisters =
    [
        (0.3f, new Vector3(-0.14f, 0f, -0.26f), new Vector3(0.26f, 0f, 0.13f)),
        (0.2f, new Vector3(0.29f, 0f, 0.04f), new Vector3(-0.26f, 0f, 0.13f)),
        (0.15f, new Vector3(0.15f, 0f, -0.21f), new Vector3(0f, 0f, 0.26f)),
    ];

    readonly List<Animator> m_sClonePetObjects = [];

    void DestroyClones()
    {
        StopAllRoutines(); // stops the routines that move the sisters
        foreach (Animator clone in m_sClonePetObjects) clone.Object.Destroy();
        m_sClonePetObjects.Clear();
    }

    void LoadClone(Model model)
    {
        if (m_ePetType != CaddieWithSisters) return;
        foreach ((float scale, _, _) in Sisters)
        {
            SceneObject clone = model.Create(Transform);
            clone.Transform.LocalScale = new Vector3(scale);
            AddFacialAnimation(clone).DisableFacialAnimation = true; // the faces are too small to see
            Animator animator = clone.Get<Animator>()!;
            animator.Controller = m_sPetAnimator!.Controller;
            m_sClonePetObjects.Add(animator);
            clone.Active = false;
        }
    }

    void MoveClones(PETANIMATION ani)
    {
        if (!Object.ActiveInScene) return;
        for (int i = 0; i < m_sClonePetObjects.Count; i++)
        {
            if (ani == PETANIMATION.PA_SHOP_IDLE01) StartRoutine(CloneAppear(i));
            else if (ani is PETANIMATION.PA_SHOP_IDLE02 or PETANIMATION.PA_INGAME_IDLE02_CHEER01) StartRoutine(CloneAnimation(i, ani));
            else if (m_sClonePetObjects[i].Object.Active) StartRoutine(CloneDisappear(i));
        }
    }

    IEnumerator CloneAppear(int cloneid)
    {
        yield return Wait.Seconds(RandomSource.Shared.Range(0f, 0.5f));
        if (m_eCurAnimation != PETANIMATION.PA_SHOP_IDLE01) yield break; // the call has already ended
        Animator clone = m_sClonePetObjects[cloneid];
        clone.Object.Active = true;
        clone.Play(GetAnimationName(PETANIMATION.PA_SHOP_IDLE02));
        Vector3 goal = m_CPlayer is not null ? Sisters[cloneid].BesideGolfer : Sisters[cloneid].InScreens;
        float duration = RandomWalkTime;
        for (float time = 0f; time < duration; time += Clock.Delta)
        {
            Walk(clone.Transform, goal / 2f, goal, time / duration);
            yield return null;
        }
    }

    IEnumerator CloneAnimation(int cloneid, PETANIMATION ani)
    {
        yield return Wait.Seconds(RandomSource.Shared.Range(0f, 0.5f));
        m_sClonePetObjects[cloneid].Play(GetAnimationName(ani), crossFade: 0.2f);
    }

    IEnumerator CloneDisappear(int cloneid)
    {
        yield return Wait.Seconds(RandomSource.Shared.Range(0f, 0.5f));
        Transform clone = m_sClonePetObjects[cloneid].Transform;
        Vector3 start = clone.LocalPosition;
        float duration = RandomWalkTime;
        for (float time = 0f; time < duration; time += Clock.Delta)
        {
            Walk(clone, start, start / 2f, time / duration);
            yield return null;
        }
        clone.Object.Active = false;
    }

    static float RandomWalkTime => RandomSource.Shared.Range(0.5f, 0.7f);

    void Walk(Transform clone, Vector3 from, Vector3 to, float fraction)
    {
        clone.LocalPosition = Vector3.Lerp(from, to, fraction);
        if (m_CPlayer is not null) PlaceOnGround(clone);
    }

    static void PlaceOnGround(Transform clone) =>
        clone.Position = clone.Position with { Y = Terrain.GetHeightUnder(clone.Position) };
}
