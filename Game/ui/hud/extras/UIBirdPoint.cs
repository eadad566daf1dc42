namespace Plumefrolic;

/// <summary>The bird points and boxes of the round, in modes where they count.</summary>
public sealed class UIBirdPoint : UIGameBase
{
    public SceneObject fieldBoxObject;
    public Q4Text fieldBoxCount;
    public SceneObject birdPointObject;
    public Lettering textBirdPoint;
    public ClipPlayer animationBirdPoint;

    float lastBirdPointValue = -1f;

    public float birdPointValue { get; private set; }

    protected override void OnCreated() => fieldBoxCount.text = "0";

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            bool wasHidden = !IsActive;
            birdPointObject.Active = Room.IsShowBirdPoint;
            fieldBoxObject.Active = Room.IsShowFieldBoxCount;
            base.IsActive = value && (birdPointObject.Active || fieldBoxObject.Active);
            if (!IsActive) return;
            SetFieldBoxCount(Room.m_tMyPlayer.mRoundingRecords.mFieldItemGetCount);
            SetGamePoint(UIScoreBoard.DisplayedPlayer.mRoundingRecords.TotalBirdPoint);
            if (wasHidden) lastBirdPointValue = -1f; // the animation may have been interrupted, and must start again
        }
    }

    public void SetGamePoint(float gamePoint) => birdPointValue = MathF.Truncate(gamePoint);

    public void SetFieldBoxCount(int fieldboxcount) => fieldBoxCount.text = $"{fieldboxcount}";

    protected override void OnFrame()
    {
        if (birdPointValue == lastBirdPointValue) return;
        lastBirdPointValue = birdPointValue;
        textBirdPoint.Content = $"{birdPointValue:N0}";
        animationBirdPoint.Play("BADGE_OPEN");
    }
}
