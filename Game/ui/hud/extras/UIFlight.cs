using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Moves a picture across the screen from its source to its destination: a found skill, an item that affects the wind, or the caddie's
/// wish.
/// </summary>
public sealed class UIFlight : UIGameBase
{
    const float FlightSeconds = 0.9f;
    const float CurveHeight = 60f;

    /// <summary>The template of all flying pictures.</summary>
    public SceneObject m_Flying;

    /// <summary>The start of pictures that come from the course.</summary>
    public UIRect m_Found;

    /// <summary>Always active, because the pictures appear and disappear by themselves.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    readonly List<Flight> flights = [];

    sealed class Flight
    {
        public required UIRect Picture;
        public required Vector2 From;
        public required UIRect To;
        public required string Sound;
        public required Action Landed;
        public float Time;
    }

    /// <param name="from">The source on the screen; null for the course.</param>
    /// <param name="landed">Always called, even if the screen is hidden meanwhile.</param>
    public void Carry(Sprite? picture, UIRect? from, UIRect to, string sound, Action landed)
    {
        SceneObject flyingPicture = m_Flying.Copy(Transform);
        flyingPicture.GetInChildren<Image>(includeHidden: true)!.Sprite = picture;
        flyingPicture.Active = true;
        Vector2 start = UIMoneySkillEffect.GetCenterOnLayer(from ?? m_Found, Rect);
        flights.Add(new Flight { Picture = flyingPicture.Rect, From = start, To = to, Sound = sound, Landed = landed });
    }

    protected override void OnFrame()
    {
        for (int i = flights.Count - 1; i >= 0; i--)
        {
            Flight flight = flights[i];
            flight.Time += Clock.Delta;
            flight.Picture.AnchoredPosition = UIMoneySkillEffect.GetCoinPosition(MathF.Min(flight.Time / FlightSeconds, 1f),
                flight.From, flight.From + new Vector2(0f, CurveHeight), UIMoneySkillEffect.GetCenterOnLayer(flight.To, Rect));
            if (flight.Time < FlightSeconds) continue;
            SoundManager.Instance?.PlayGameSE(flight.Sound, 1f);
            Land(flight);
        }
    }

    void Land(Flight flight)
    {
        flights.Remove(flight);
        flight.Picture.Object.Destroy();
        flight.Landed();
    }

    protected override void OnDisabled()
    {
        while (flights.Count > 0) Land(flights[^1]);
    }
}
