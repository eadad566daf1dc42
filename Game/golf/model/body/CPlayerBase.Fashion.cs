using static pv.CConst;

namespace Plumefrolic;

/// <content>The golfer's outfit.</content>
public partial class CPlayerBase
{
    const int FallbackBody = 1;
    const int FallbackHair = 100;

    readonly FashionPart?[] fashions = new FashionPart?[FASHIONTYPEMODELNAME.Length];

    /// <summary>The wings on the golfer's back, if any.</summary>
    protected CPlayerBackWing? m_sBackWing => fashions[(int)FASHIONTYPE.FT_BACK]?.Objects[0].Get<CPlayerBackWing>();

    /// <summary>Puts one part of an outfit on. Clothes and hair that have no model are replaced by the first ones.</summary>
    /// <param name="fashionmeshtype">0 for the golfer's default.</param>
    /// <returns>False if nothing is worn there afterwards.</returns>
    public bool SetFashion(FASHIONTYPE fashiontype, int fashionmeshtype, int colorId, int haircolorId, bool useShadow)
    {
        if (fashionmeshtype <= 0)
        {
            ITEM_TYPE kind = GetItemType(fashiontype);
            fashionmeshtype = Inventory.GetDefaultEquipResourceID(mCharType, kind);
            (colorId, haircolorId) = (Inventory.GetDefaultEquipColorID(mCharType, kind), 0);
        }
        else if (fashiontype != FASHIONTYPE.FT_HAIR)
        {
            haircolorId = 0;
        }
        ref FashionPart? part = ref fashions[(int)fashiontype];
        bool isUnchanged = part is not null && (part.Model, part.Color, part.HairColor) == (fashionmeshtype, colorId, haircolorId);
        if (isUnchanged || !m_bResourceLoaded) return true;
        if (m_sPlayerObject is null) return false;
        part?.TakeOff();
        part = null;
        if (LoadFashion(fashiontype, fashionmeshtype, out string name) is not { } model) return false;
        part = FashionPart.PutOn(model, m_sPlayerObject, (fashionmeshtype, colorId, haircolorId),
            renderer => GetAttachmentJoint(renderer, fashiontype));
        part.Paint("HAIR", haircolorId, name + "T{0:00}HAIR");
        part.Paint("", colorId, name + "T{0:00}" + FASHIONTTYPETEXTURENAME[(int)fashiontype]);
        foreach (SceneObject meshObject in part.Objects)
            if (meshObject.Get<MeshRenderer>() is { } renderer) SetShadow(renderer, useShadow);
        return true;
    }

    static ITEM_TYPE GetItemType(FASHIONTYPE fashiontype) => fashiontype switch
    {
        FASHIONTYPE.FT_BODY => ITEM_TYPE.CLOTHES,
        FASHIONTYPE.FT_HAIR => ITEM_TYPE.HAIR,
        FASHIONTYPE.FT_GLASS => ITEM_TYPE.FACE,
        _ => ITEM_TYPE.BACK,
    };

    /// <param name="name">The start of all file names of the part.</param>
    Model? LoadFashion(FASHIONTYPE fashiontype, int number, out string name)
    {
        int fallback = fashiontype switch { FASHIONTYPE.FT_BODY => FallbackBody, FASHIONTYPE.FT_HAIR => FallbackHair, _ => 0 };
        name = GetFashionPath(number);
        Model? model = number > 0 ? ResourceLoader.Load<Model>(name + FASHIONTYPEMODELNAME[(int)fashiontype] + PREFAB_APPEND) : null;
        if (model is not null || fallback == 0) return model;
        name = GetFashionPath(fallback);
        return ResourceLoader.Load<Model>(name + FASHIONTYPEMODELNAME[(int)fashiontype] + PREFAB_APPEND);
    }

    string GetFashionPath(int number)
    {
        string model = $"M{number:000}";
        return string.Format(PathData.CHARACTER_RESOURCE_PATH, mCharType, model) + mCharType + model;
    }

    /// <summary>
    /// Rigid parts are attached to a single joint: glasses to the head, items for the back to their own joint or the spine.
    /// </summary>
    Transform? GetAttachmentJoint(MeshRenderer renderer, FASHIONTYPE fashiontype) => fashiontype switch
    {
        FASHIONTYPE.FT_GLASS => m_sPlayerGlassTransform,
        FASHIONTYPE.FT_BACK => renderer.Object.Name.Contains("_SP2") ? m_sPlayerBackSpine2Transform : m_sPlayerBackTransform,
        _ => m_sPlayerObject!.Transform.FindDescendant(renderer.Transform.Parent!.Object.Name),
    };

    /// <summary>Puts on a part in the costume menus, and lets the lobby's golfer show it off.</summary>
    public void SetMeshFashion(FASHIONTYPE fashiontype, int fashionMeshType, int fashionTextureType, int fashionHairTextureType,
        bool bPlayAni)
    {
        SetFashion(fashiontype, fashionMeshType, fashionTextureType, fashionHairTextureType, useShadow: true);
        if (!bPlayAni || fashiontype == FASHIONTYPE.FT_GLASS || CPlayerManager.PlayerOutGameInstance() is not { } lobbyGolfer) return;
        lobbyGolfer.PlayAnimation(fashiontype switch
        {
            FASHIONTYPE.FT_HAIR => PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTHAIR,
            FASHIONTYPE.FT_BACK => PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTBACK,
            _ => PLAYERANIMATION.PA_LOBBY_COSTUME_SLOTCLOTH,
        }, crossfade: true, replay: true);
    }
}
