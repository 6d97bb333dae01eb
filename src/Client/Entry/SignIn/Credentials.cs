using System.Text.RegularExpressions;

namespace Ostrel.Client.Entry;

/// <summary>What is wrong with an e-mail address or a password: the key of a text, or null.</summary>
public static partial class Credentials
{
    private const string Errors = "messages.errors.authorization.emaildialog.";
    private const int ShortestPassword = 8;

    public static string? EmptyEmail(string email) => email.Trim() == "" ? Errors + "empty_email" : null;
    public static string? EmptyPassword(string password) => password.Trim() == "" ? Errors + "empty_password" : null;

    public static string? FaultOfNewEmail(string email) => EmptyEmail(email) ?? (EmailRegex().IsMatch(email.Trim()) ? null : Errors + "wrong_email");
    public static string? FaultOfNewPassword(string password) => EmptyPassword(password) ?? (password.Trim().Length < ShortestPassword ? Errors + "small_password" : null);

    /// <summary>Compared as typed: a blank at the end belongs to the password.</summary>
    public static string? FaultOfRepeated(string again, string password) =>
        again.Trim() == "" ? Errors + "empty_confirm_password" : again != password ? Errors + "wrong_confirm_password" : null;

    /// <summary>Only what no address has is refused: whether there is one, its owner knows best.</summary>
    [GeneratedRegex(@"^[^\s@.,;:<>()""]+(?:\.[^\s@.,;:<>()""]+)*@(?:[\p{L}\d](?:[\p{L}\d-]*[\p{L}\d])?\.)+[\p{L}\d-]{2,63}$")]
    private static partial Regex EmailRegex();
}
