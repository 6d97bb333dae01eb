namespace Transport.Messages.Responses.Gui.Dialogs.Monsterinfo;

/// <summary>What a kind of monster is like. Bmp, Wmp and Amp protect it from black, white and astral magic.</summary>
[ProtoContract]
public sealed class Tarvo3DMonsterInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MoveRange { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Range { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Armor { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Bmp { get; set; }
    [ProtoMember(7, IsRequired = true)] public int Wmp { get; set; }
    [ProtoMember(8, IsRequired = true)] public int Amp { get; set; }
}
