using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>A place on the graphics card. It arrives there piece by piece: see <see cref="Load"/>.</summary>
internal sealed class Scenery(Tools tools, PlaceDrawer place) : IDisposable
{
    private readonly GL _gl = tools.Gl;
    private readonly List<Piece> _pieces = [], _ground = [];
    private GlTexture? _brush, _painting, _sky, _sunny;
    private Mesh<MeshVertex>? _bowl;
    private IEnumerator<int>? _loading;
    private bool _isHere;

    public PlaceData Data { get; private set; } = place.Data!;

    /// <summary>Where the place has sun, on the ground of its <see cref="PlaceData.Light"/>: only there can a body take it away.</summary>
    public GlTexture Sunny => _sunny ??= FindSun();

    /// <summary>Goes on with handing the place over, for about so long. True when all is there.</summary>
    public bool Load(TimeSpan atMost)
    {
        if (_isHere) return true;
        if (!Slices.Work(_gl, _loading ??= Steps(), atMost)) return false;
        // All this is on the card now. In memory it would take as much again.
        _loading = null;
        place.Data = Data = Data.WithoutPictures();
        return _isHere = true;
    }

    private IEnumerator<int> Steps()
    {
        foreach (var piece in Data.Pieces)
        {
            _pieces.Add(new(piece.Mesh, piece.TwoSided, Tools.Upload(_gl, piece.Mesh)));
            yield return 0;
        }
        foreach (var mesh in Data.Ground) _ground.Add(new(mesh, false, Tools.Upload(_gl, mesh)));
        _bowl = Tools.Upload(_gl, SkyBowl.For(Data.Eye));
        foreach (var (painting, keep) in ((Painting?, Action<GlTexture>)[])[(Data.Brush, t => _brush = t), (Data.GroundPainting, t => _painting = t), (Data.Sky, t => _sky = t)])
        {
            if (painting is null) continue;
            var texture = new GlTexture(_gl, painting.Width, painting.Height, repeats: painting == Data.Brush, shrinks: true);
            keep(texture);
            const int rows = 256;
            for (var from = 0; from < painting.Height; from += rows)
            {
                texture.Write(0, from, painting.Width, Math.Min(rows, painting.Height - from), painting.Pixels.AsSpan(from * painting.Width * 4));
                yield return 0;
            }
            texture.MakeSmallerCopies();
            // Reading one of the copies instead of blending two saves a twentieth of all frames, without a visible difference.
            _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
            yield return 0;
        }
    }

    /// <summary>Draws all that the lens sees, nearest first: what it hides is then not painted at all. Ends a step now and then.</summary>
    public IEnumerable<int> Draw(Lens lens, float sharper = 0)
    {
        if (_sky is not null && _bowl is not null)
        {
            var program = Begin(lens, "baked", _sky, new(5000, 6000));
            program.Set("gain", 1f);
            program.Set("sharper", 0f);
            program.Set("shift", lens.Eye);
            _gl.DepthMask(false);
            _bowl.Draw();
            _gl.DepthMask(true);
        }
        foreach (var step in DrawMeshes(lens, "baked", _pieces, _brush, 2, sharper)) yield return step;
        foreach (var step in DrawMeshes(lens, "baked", _ground, _painting, 1, sharper)) yield return step;
        DrawBeams(lens);
    }

    /// <summary>The same view, but instead of colours it shows how much leaves, fire and water move.</summary>
    public IEnumerable<int> DrawMotion(Lens lens)
    {
        foreach (var step in DrawMeshes(lens, "motion", _pieces, _brush, 0, 0)) yield return step;
        foreach (var step in DrawMeshes(lens, "motion", _ground, _painting, 1, 0)) yield return step;
    }

    /// <summary>Draws one thing in plain white, a hair nearer than it is, so that it is not hidden by itself.</summary>
    public void DrawWhite(Lens lens, string name)
    {
        Begin(lens, "white", _brush, default);
        _gl.DepthMask(false);
        // It lies in the depth already. Walls seen at a slant need more room than those that face the player.
        _gl.Enable(EnableCap.PolygonOffsetFill);
        _gl.PolygonOffset(-2, -16);
        foreach (var piece in _pieces)
            if (piece.Name == name) piece.Draw(_gl);
        _gl.Disable(EnableCap.PolygonOffsetFill);
    }

    /// <summary>The part of the picture on which a thing lies.</summary>
    public ScreenArea AreaOf(Lens lens, string name)
    {
        var area = ScreenArea.Nothing;
        foreach (var piece in _pieces)
        {
            if (piece.Name != name) continue;
            var (middle, reach) = (lens.ToScreen(piece.Middle), new Vector2(piece.Radius * lens.PixelsPerMetre(piece.Middle)));
            area = area.With(new(new Vector2(middle.X, middle.Y) - reach, new Vector2(middle.X, middle.Y) + reach));
        }
        return area.Within(lens.Size);
    }

    private IEnumerable<int> DrawMeshes(Lens lens, string fragment, List<Piece> pieces, GlTexture? cover, float gain, float sharper)
    {
        if (cover is null) yield break;
        const int trianglesPerStep = 12000;
        var drawn = 0;
        pieces.Sort(new NearestFirst(lens.Eye));
        Prepare();
        for (var i = 0; i < pieces.Count; i++)
        {
            if (!lens.Sees(pieces[i].Middle, pieces[i].Radius)) continue;
            pieces[i].Draw(_gl);
            if ((drawn += pieces[i].Triangles) < trianglesPerStep) continue;
            drawn = 0;
            yield return 0;
            Prepare(); // others may have drawn meanwhile
        }

        void Prepare()
        {
            var program = Begin(lens, fragment, cover, new(Data.Mood.FogStart, Data.Mood.FogEnd));
            program.Set("gain", gain);
            program.Set("wet", gain);
            program.Set("sharper", sharper);
        }
    }

    private ShaderProgram Begin(in Lens lens, string fragment, GlTexture? cover, Vector2 fog)
    {
        Pass.Space(_gl);
        var program = tools.Use("baked", fragment);
        cover?.Use();
        program.Set("view", lens.Matrix * Pass.Upright);
        program.Set("eye", lens.Eye);
        program.Set("shift", Vector3.Zero);
        program.Set("fog", fog);
        program.Set("fogColour", Air.OnScreen(Data.Mood.Fog));
        return program;
    }

    /// <summary>Sunbeams are many large spots that never move: too dear for every frame, so they are drawn with the walls.</summary>
    private void DrawBeams(in Lens lens)
    {
        tools.Air.Brush.Lens = lens;
        foreach (var haze in Data.Haze)
            if (Air.IsBeam(haze)) tools.Air.Brush.Facing(haze.At, haze.Size, Air.Light(haze.Colour, haze.Strength));
        tools.Air.Draw(lens, tools.Soft);
    }

    public void Dispose()
    {
        foreach (var piece in _pieces) piece.Mesh.Dispose();
        foreach (var piece in _ground) piece.Mesh.Dispose();
        _bowl?.Dispose();
        _brush?.Dispose();
        _painting?.Dispose();
        _sky?.Dispose();
        _sunny?.Dispose();
    }

    private GlTexture FindSun()
    {
        var (grid, pixels) = (Data.Light, new byte[Data.Light.Columns * Data.Light.Rows * 4]);
        for (var i = 0; i < pixels.Length / 4; i++)
        {
            var share = new Vector2(i % grid.Columns, i / grid.Columns) / new Vector2(Math.Max(grid.Columns - 1, 1), Math.Max(grid.Rows - 1, 1));
            var spot = grid.From + (grid.To - grid.From) * share;
            pixels.AsSpan(i * 4, 4).Fill((byte)(FigureLight.In(Data, new(spot.X, 0, spot.Y)).SunShare * 255));
        }
        var texture = new GlTexture(_gl, grid.Columns, grid.Rows);
        texture.Write(0, 0, grid.Columns, grid.Rows, pixels);
        return texture;
    }

    /// <summary>A mesh and the ball around it: what is off the screen is not drawn.</summary>
    private sealed class Piece
    {
        private readonly bool _twoSided;

        public Piece(MeshData data, bool twoSided, Mesh<MeshVertex> mesh)
        {
            (Name, _twoSided, Mesh, Triangles) = (data.Name, twoSided, mesh, data.Triangles.Length / 3);
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var vertex in data.Vertices) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
            (Middle, Radius) = ((low + high) / 2, Vector3.Distance(low, high) / 2);
        }

        public string Name { get; }
        public Mesh<MeshVertex> Mesh { get; }
        public int Triangles { get; }
        public Vector3 Middle { get; }
        public float Radius { get; }

        public void Draw(GL gl)
        {
            if (_twoSided) gl.Disable(EnableCap.CullFace);
            Mesh.Draw();
            if (_twoSided) gl.Enable(EnableCap.CullFace);
        }
    }

    private readonly struct NearestFirst(Vector3 eye) : IComparer<Piece>
    {
        public int Compare(Piece? a, Piece? b) => Away(a!).CompareTo(Away(b!));
        private float Away(Piece piece) => Vector3.Distance(piece.Middle, eye) - piece.Radius;
    }
}
