using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class DeckOrderTests : WidgetTest
{
    /// <param name="fraction">How much of the way to the next place the finger moves. The golfer's face is broad enough to touch the place
    /// earlier.</param>
    [Theory]
    [InlineData(1f)]
    [InlineData(0.4f)]
    public void A_dragged_golfer_lands_on_a_place_and_the_picture_returns(float fraction)
    {
        SceneObject popup = Make(
            """<node rect="100 100 400 100"><node rect="0 0 400 96"><RowLayout Spacing="10" /><deckplace /><deckplace /></node></node>""");
        List<UI_PopupCharacterSelectParticipateIcon> places = popup.GetAllInChildren<UI_PopupCharacterSelectParticipateIcon>();
        UI_PopupCharacterSelectParticipateIcon? landingPlace = null;
        places[0].Init(eCHAR_TYPE.D01, 1,
            (from, dropped) => landingPlace = places.Find(place => place != from && place.DistanceTo(dropped) is not null));
        Run(0.1f);
        UIRect face = places[0].m_imgFace.Rect;
        (Vector2 positionBefore, int layerBefore) = (face.AnchoredPosition, face.SiblingIndex);
        Vector2 start = UISpace.GetCenterPixel(places[0].Object.Rect);
        Drag(start, Vector2.Lerp(start, UISpace.GetCenterPixel(places[1].Object.Rect), fraction));
        Assert.Same(places[1], landingPlace);
        Assert.Equal((places[0].Transform, positionBefore, layerBefore), (face.Parent, face.AnchoredPosition, face.SiblingIndex));
    }
}
