using System.Collections;

namespace Plumefrolic;

/// <summary>Shows how a box arrives, waits and opens. The window around it handles clicks.</summary>
public sealed class UI_GachaBox3DOpen : Component
{
    /// <summary>Seconds from the opening to the first prize, and for which the box shakes before a legendary one.</summary>
    const float FirstPrizeDelay = 0.2f, ShakeDuration = 1f;

    /// <summary>The time in the waiting animation just before the box hops.</summary>
    const float HopDelay = 1.14f;

    /// <summary>Seconds that a key needs for the lock.</summary>
    const float PICK_ANIMATION_TIME = 1.2f;

    public TextureImage m_Picture;

    /// <summary>The vertical field of view in degrees. A larger one leaves more room for effects around a box of the same size.</summary>
    public float FieldOfView = 30f;

    PrizeBox? box;
    BOX3DTYPE box3dType;

    public enum BOX_STATE
    {
        INIT,
        APPEAR,
        LOOP,
        OPEN,
        END,
    }

    public BOX_STATE BoxState { get; private set; }

    /// <param name="picture">The flat picture of the same box.</param>
    /// <param name="isPrecious">Whether the wind brings the box.</param>
    public void Init(string picture, bool isPrecious, BOX3DTYPE kind = BOX3DTYPE.FREE)
    {
        if (box == null) box = CreateBox();
        if (box is null) return;
        box3dType = kind;
        box.SetMeshes(picture);
        box.m_Keys.Object.Active = box.m_Ace.Active = false;
        box.Object.Active = m_Picture.Object.Active = true;
        StartState(BOX_STATE.APPEAR, isPrecious ? "FLOAT" : "DROP");
    }

    /// <summary>The same in the Great Lark's nest. She flies overhead if the box contains a legendary item.</summary>
    /// <param name="wind">How strongly the flag behind the box waves.</param>
    public void InitInNest(string picture, bool hasLegendary, float wind)
    {
        Init(picture, isPrecious: true);
        box?.m_Stage.Active = true;
        box?.m_Omen.Active = hasLegendary;
        box?.SetWind(wind);
    }

    /// <summary>Lets the player's keys fly in and wait beside a box that needs one.</summary>
    public void AppearKey(int keyCount)
    {
        if (box is null || box3dType != BOX3DTYPE.KEY || BoxState is not (BOX_STATE.APPEAR or BOX_STATE.LOOP)) return;
        bool appears = keyCount > 0 && !box.m_Keys.Object.Active;
        box.m_Keys.Object.Active = keyCount > 0;
        UIUtil.ShowFirst(box.m_Key, keyCount);
        if (appears) box.m_Keys.Play("KEY_APPEAR");
    }

    /// <summary>Turns one of the keys in the lock.</summary>
    /// <returns>Seconds until the box can open; 0 if it needs no key.</returns>
    public float BoxPick()
    {
        if (box is null || !box.m_Keys.Object.Active) return 0f;
        box.m_Keys.Play("KEY_PICK");
        return PICK_ANIMATION_TIME;
    }

    /// <summary>Drops a box that the wind is still carrying.</summary>
    public void Drop()
    {
        if (BoxState == BOX_STATE.APPEAR) StartState(BOX_STATE.APPEAR, "DROP");
    }

    /// <summary>Lets the waiting box hop.</summary>
    public void Hop()
    {
        StartState(BOX_STATE.LOOP, "WAIT");
        if (box?.Animation["WAIT"] is { } waitingClip) waitingClip.Time = HopDelay;
    }

    /// <summary>Starts a state, and stops whatever the box was doing. A box that leaves while it shakes doesn't open any more.</summary>
    void StartState(BOX_STATE state, string clip)
    {
        StopAllRoutines();
        BoxState = state;
        box?.Animation.Play(clip);
    }

    PrizeBox? CreateBox()
    {
        if (PrizeBox.Create() is not { } newBox) return null;
        newBox.m_Eye.FieldOfView = FieldOfView;
        ObjectPreview.Start(newBox.Transform, newBox.m_Eye, m_Picture, nameof(UI_GachaBox3DOpen));
        return newBox;
    }

    protected override void OnFrame()
    {
        if (box is null) return;
        if (box.m_Keys is { Playing: false, Object.ActiveInScene: true } && BoxState == BOX_STATE.LOOP) box.m_Keys.Play("KEY_WAIT");
        if (box.Animation.Playing) return;
        if (BoxState == BOX_STATE.END) box.Object.Active = m_Picture.Object.Active = false;
        if (BoxState == BOX_STATE.APPEAR) StartState(BOX_STATE.LOOP, "WAIT");
    }

    /// <summary>Opens the box in any state, or again for its next prize.</summary>
    /// <returns>Seconds until the first prize leaves the box.</returns>
    public float Open(bool hasLegendary)
    {
        StartState(BOX_STATE.OPEN, hasLegendary ? "SHAKE" : "OPEN");
        box?.m_Keys.Object.Active = false;
        box?.m_Ace.Active = box3dType == BOX3DTYPE.HOLEINONE;
        if (!hasLegendary) return FirstPrizeDelay;
        StartRoutine(OpenAfterShaking());
        return ShakeDuration + FirstPrizeDelay;
    }

    IEnumerator OpenAfterShaking()
    {
        yield return Wait.Seconds(ShakeDuration);
        box?.Animation.Play("OPEN");
    }

    /// <summary>Lets the box leave, to make room for its contents.</summary>
    public void Leave() => StartState(BOX_STATE.END, "LEAVE");

    public void End()
    {
        StopAllRoutines();
        BoxState = BOX_STATE.INIT;
        if (box != null) box.Object.Destroy();
        box = null;
        m_Picture.Object.Active = false;
    }

    protected override void OnDestroyed() => End();
}
