namespace Ostrel.ContentBuilder.Figures;

public enum HairStyle { None, Swept, Cropped, Curls, Bun, Ponytail, Wreath, Braid,
    LongStraight, LongBound, SideTufts, Buns, TopKnot, Ridge, Mane, SlickBack, RavenLong, WarBraids, HighBun, Curtain }
public enum BeardStyle { None, Stubble, Short, Full, Long, Goatee, Chops, Moustache, Forked }

/// <summary>Everything that makes one face differ from another. Lengths in head heights.</summary>
public sealed record HeadLook
{
    public string Skin { get; init; } = "#D9A27C";
    public string Blush { get; init; } = "#C4614A";
    public string? Tips { get; init; }                 // colour toward hands and feet
    public float Width { get; init; } = 1f;
    public float Jaw { get; init; } = 1f;
    public float Length { get; init; } = 1f;           // of the face below the eyes
    public float Dome { get; init; } = 1f;             // height of the head above the brows
    public float JawCorner { get; init; }              // how far the corners of the jaw stand out
    public float Chin { get; init; }
    public float ChinWidth { get; init; } = 0.13f;
    public float Cheeks { get; init; }
    public float Hollow { get; init; }                 // cheeks sunken below the bones
    public float BrowRidge { get; init; }
    public float NoseHook { get; init; }               // above 0: an eagle's nose, below: a saddle
    public float NoseBend { get; init; }               // toward the left ear: it was broken once
    public float NoseDrop { get; init; }               // above 0: the tip hangs, below: it turns up
    public float NoseLength { get; init; } = 0.095f;
    public float NoseWidth { get; init; } = 1f;
    public float NoseBulb { get; init; }               // above 0: a hanging nose of its own
    public float EyeSize { get; init; } = 0.088f;
    public float EyeGap { get; init; } = 0.158f;
    public float EyeTilt { get; init; } = 0.05f;
    public float EyeOpen { get; init; } = 1f;
    public string Iris { get; init; } = "#4E7A8C";
    public string White { get; init; } = "#F2ECE0";
    public float BrowTilt { get; init; }
    public float BrowWeight { get; init; } = 1f;
    public float BrowArch { get; init; } = 0.012f;
    public string Lips { get; init; } = "#B0604F";
    public float LipFull { get; init; } = 0.5f;
    public float MouthWidth { get; init; } = 0.125f;
    public float Smile { get; init; } = 0.012f;
    public Vector3 EarTip { get; init; } = new(0.045f, 0.23f, -0.05f);
    public float EarWidth { get; init; } = 0.075f;
    public float Tusks { get; init; }
    public float Fangs { get; init; }
    public string Hair { get; init; } = "#5B3A26";
    public HairStyle Style { get; init; } = HairStyle.Swept;
    public BeardStyle Beard { get; init; }
    public bool Lashes { get; init; }
    public string? HairBand { get; init; }             // colour of ribbons and cords in the hair
    public float Age { get; init; }                    // 0 to 1: creases of brow, eyes and mouth
    public int Scar { get; init; }                     // 1 over the left eye, -1 over the right, 2 on the cheek
    public float Freckles { get; init; }
    public string? WarPaint { get; init; }
}
