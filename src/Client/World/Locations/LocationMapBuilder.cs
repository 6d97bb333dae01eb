/*
 * Reads a place's XML in a single forward pass and fills one LocationMap. Build drives the reader
 * and hands each element's name to Read, which picks the method that takes the attributes from the
 * reader's present position. Order matters: the Map element gives the size that the first vertex
 * uses to make the arrays, and edges and monsters belong to the vertex read last, kept in _vertex.
 * Faulty numbers and ids throw, and Build catches that and returns what is there.
 */
using System.Globalization;
using System.Xml;

namespace Ostrel.Client.World;

/// <summary>
/// Reads the map of a place. It never fails: a fault ends the reading, and what was read until then is the map. Elements count
/// in their order, however they are nested.
/// </summary>
public sealed class LocationMapBuilder
{
    private const string XML_VERSION = "2";

    /// <summary>
    /// Fragment allows several elements side by side without a common root, and also an empty text,
    /// which gives a map with default values.
    /// </summary>
    private static readonly XmlReaderSettings Settings = new()
    {
        ConformanceLevel = ConformanceLevel.Fragment, DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null,
        IgnoreComments = true, IgnoreWhitespace = true,
    };

    private readonly LocationMap _map = new();
    private readonly Log _log;
    private readonly XmlReader _reader;
    private GlobalMapVertex? _vertex;

    private LocationMapBuilder(XmlReader reader, Log log) => (_reader, _log) = (reader, log);

    public static LocationMap Build(string? locationXml, Log log)
    {
        using var reader = XmlReader.Create(new StringReader(locationXml ?? ""), Settings);
        var builder = new LocationMapBuilder(reader, log);
        try
        {
            while (reader.Read())
                if (reader.NodeType == XmlNodeType.Element) builder.Read(reader.Name);
        }
        catch (Exception fault) when (fault is XmlException or FormatException or OverflowException)
        {
            // Only faults of the XML and its numbers are caught here; other exceptions go on to
            // the caller.
            log.Exception(fault, "Reading the map of a place");
        }
        return builder._map;
    }

    /// <summary>Six hexadecimal digits; what follows them is left out.</summary>
    public static Colour HexToColor(string hex)
    {
        if (hex.Length < 6) throw new FormatException($"\"{hex}\" is no colour.");
        return new(Part(0), Part(2), Part(4));
        // Two digits make one channel from 0 to 1: "FF8000" gives 1, 128 / 255 = 0.502 and 0. A
        // leading # counts as a digit and ends in a FormatException.
        float Part(int from) => byte.Parse(hex.AsSpan(from, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
    }

    private void Read(string element)
    {
        switch (element)
        {
            case "Map": ReadMap(); break;
            case "element": ReadElement(false); break;
            case "tarvoElement" or "tarvoElement2": ReadElement(true); break;
            case "p": ReadPart(); break;
            case "SceneObject": ReadSceneObject(); break;
            case "sp" or "sp1": Add(new SavePointVertex(GetIntAttribute("nid"), GetIntAttribute("lid")) { IsRoot = GetIntAttribute("rootVertex") == 1 }); break;
            case "c": Add(new CombatVertex(GetIntAttribute("nid"), GetIntAttribute("lid"))); break;
            case "rd" or "rd1":
                // The value is dropped, since a road passes 0 as its location, but a malformed one
                // still ends the reading.
                _ = GetIntAttribute("lid");
                Add(new RoadVertex(GetIntAttribute("nid")));
                break;
            case "e": ReadEdge(); break;
            case "r": ReadMonsters(); break;
        }
    }

    private void ReadMap()
    {
        // The limit also bounds memory, because the edges take size times size cells. A missing
        // size is 0, and then the first vertex finds no room.
        _map.Size = GetIntAttribute("size") is >= 0 and <= Limits.MapPlaces and var size ? size : throw new FormatException($"A map can't be {Text("size")} large.");
        (_map.MapType, _map.RootLocation, _map.MapId) = (GetIntAttribute("mapType"), GetIntAttribute("rootLocation"), GetIntAttribute("id"));
        if (Text("globalMap") is { } asset) _map.GlobalMapAsset = "locations/" + asset;
        if (Text("selectionColor") is { } colour) _map.SelectionColor = HexToColor(colour);
    }

    private void ReadElement(bool isTarvoElement)
    {
        // An element without a version or with version 2 is read; one with another version is
        // skipped and the reading goes on.
        if (Text("ver") is not (null or XML_VERSION)) return;
        var element = new MapElement();
        // Added before its attributes are read, so a bad number leaves the element in the map with
        // the values read up to then.
        _map.AddMapElement(element);
        element.IsTarvoElement = isTarvoElement;
        element.Path = Text("model3d") ?? $"locations/{Text("path")}.assetbundle";
        element.Passable = GetIntAttribute("passable");
        element.Fighter = GetIntAttribute("fighter");
        element.ElementId = GetIntAttribute("id");
        element.IsBot = GetIntAttribute("bot");
        element.Race = GetIntAttribute("race");
        element.Gender = GetIntAttribute("gender");
    }

    private void ReadPart()
    {
        var part = new MapPart();
        _map.AddMapPart(part);
        part.ElementId = GetIntAttribute("id");
        part.X = GetIntAttribute("X");
        part.Y = GetIntAttribute("Y");
    }

    /// <summary>
    /// Unlike elements and parts, this is complete before it is added, so a bad number leaves it
    /// out. HintId stays null without its attribute, where the other numbers become 0.
    /// </summary>
    private void ReadSceneObject() => _map.AddSceneObject(new(
        GetIntAttribute("id"), Text("objectName"), (EInteractionType)GetIntAttribute("it"), (EObjectType)GetIntAttribute("ot"), Text("text"), (EBottomPanelAtlas)GetIntAttribute("a"), Text("sn"))
    {
        HintId = Text("hintId") is null ? null : GetIntAttribute("hintId"),
    });

    private void Add(GlobalMapVertex vertex)
    {
        // Both arrays take their length from the size known at the first vertex and keep it, even
        // if a later Map element brings another size.
        _map.Vertices ??= new GlobalMapVertex?[_map.Size];
        _map.Edges ??= new Edge?[_map.Vertices.Length, _map.Vertices.Length];
        // A second vertex with the same id replaces the first.
        _map.Vertices[Index(vertex.Id)] = vertex;
        _vertex = vertex;
    }

    private void ReadEdge()
    {
        // Fills one direction only: vertex 3 with tv 5 sets [3, 5], and [5, 3] stays null unless
        // vertex 5 names 3. The target need not have been read yet, only its id must fit. An edge
        // before the first vertex is skipped.
        if (_vertex is not null) _map.Edges![_vertex.Id, Index(GetIntAttribute("tv"))] = new(GetIntAttribute("t"), GetIntAttribute("tt"));
    }

    private void ReadMonsters()
    {
        if (_vertex is null) throw new FormatException("Monsters stand before the first place.");
        if (_vertex is not CombatVertex camp)
        {
            _log.Error($"Invalid monster description{_vertex.Id}");
            throw new FormatException($"Place {_vertex.Id} is no camp.");
        }
        camp.Monsters.Add(new()
        {
            Race = GetIntAttribute("id"), Count = GetIntAttribute("mn"), Hiden = GetIntAttribute("hidden") != 0, Probability = GetFloatAttribute("p"), BackIn = GetIntAttribute("back"),
        });
    }

    /// <summary>The map's size may have changed since there is room for vertices.</summary>
    private int Index(int id) => id >= 0 && id < _map.Vertices!.Length ? id : throw new FormatException($"There is no place {id} on a map of {_map.Vertices!.Length}.");

    private string? Text(string name) => _reader.GetAttribute(name);
    /// <summary>
    /// A missing attribute counts as 0, but an empty or malformed one throws and so ends the
    /// reading.
    /// </summary>
    private int GetIntAttribute(string name) => Text(name) is { } text ? int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) : 0;
    private float GetFloatAttribute(string name) => Text(name) is { } text ? float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) : 0;
}
