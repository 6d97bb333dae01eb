/*
 * Checks that reading a malformed cell throws an InvalidDataException whose message names the
 * row's id.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class TableTests
{
    [Fact]
    public void Whatever_is_garbled_is_told_as_damage_not_as_a_mistake_of_the_program()
    {
        // The escape takes four digits, so the silver cell is a control character followed by 1.
        var row = new Table(["id\tsilver\tgives\tneeds\tclasses", "101\t\u00031\tluck+\u0003\t4x*2\t1|x"]).Rows[0];
        Action[] reads = [() => row.Int("silver"), () => row.Decimal("silver"), () => _ = row.Pairs("gives").ToList(), () => _ = row.Amounts("needs").ToList(), () => row.Numbers("classes")];
        Assert.All(reads, read => Assert.Contains("101", Assert.Throws<InvalidDataException>(read).Message));
    }
}
